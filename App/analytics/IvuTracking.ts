/*
 * Collects events in memory and writes the complete list as JSON after a pause in logging, so a
 * burst of events causes one write and each write repeats the earlier events. A failed write is
 * reported, and the events stay in the list.
 */
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {externalFilesDirectory, writeTextFile} from 'App/platform/files/textFiles';
import {debounce} from 'es-toolkit/function/debounce';
import type {IvuEvent} from './IvuCollector';
import {reportCaughtError} from './reportCaughtError';

const FILE_NAME = 'detox_analytics.txt';

/**
 * Trailing slashes are removed first: `/tmp/run/` gives `/tmp/run/artifacts`.
 */
const getDirectory = (): string =>
  deviceConfig.isIOS
    ? `${deviceConfig.projectPath.replace(/\/+$/, '')}/artifacts`
    : externalFilesDirectory;

/** Writes events to a file that automated tests read. */
export class IvuTracking {
  private readonly events: IvuEvent[] = [];

  private readonly writeEvent = debounce(() => {
    writeTextFile(getDirectory(), FILE_NAME, JSON.stringify({data: this.events})).catch(error =>
      reportCaughtError(error, FILE_NAME),
    );
  }, TimeDelay.delay300);

  track(event: IvuEvent): void {
    this.events.push(event);
    this.writeEvent();
  }
}
