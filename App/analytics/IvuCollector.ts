import type {ApiResponse} from 'App/api/ApiResponse';
import {ivuMethods} from 'App/api/methods/ivu';
import {AppConfig, userAgent} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {DebugConfig} from 'App/config/DebugConfig';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {getTimeZone} from 'App/helpers/dates/timestamps';
import {adIdentifier} from 'App/platform/adIdentifier';
import {productAnalytics} from 'App/platform/kits/productAnalytics';
import {Dimensions} from 'react-native';
import {IvuTracking} from './IvuTracking';
import {reportCrash} from './reportCrash';

export type Id = number | string;
export type EventFields = Record<string, unknown>;

/** An event: its name, its data, and info about where it happened. */
export type IvuEvent = {n: string; d: EventFields; i?: EventFields};

type Headers = Record<string, string>;

/** Failures that mean that the collector never saw the event. */
const UNDELIVERED = ['NETWORK_ERROR', 'CONNECTION_ERROR'];

const isActive = () => AppConfig.isAnalyticsActive || deviceConfig.enableIvuTracking;

const whenIdle = (work: () => void): void => {
  if (typeof requestIdleCallback === 'function') {
    requestIdleCallback(work, {timeout: TimeDelay.delay1000});
  } else {
    setTimeout(work);
  }
};

const createDefaultInfo = () => {
  const {width, height} = Dimensions.get('window');
  return {
    vp: [width, height],
    sr: [width, height],
    // Start-up learns it after the first events, so it is read with each of them.
    get 'device-brand'() {
      return deviceConfig.manufacturer;
    },
    'device-model': deviceConfig.model,
    os: deviceConfig.systemName,
    'os-version': deviceConfig.systemVersion,
    'app-version': deviceConfig.appVersion,
    ua: userAgent.default,
    'time-zone': getTimeZone(),
    'settlement-id': '' as Id,
    ref: undefined as string | undefined,
    'page-type': undefined as string | undefined,
    'user-id': undefined as Id | undefined,
    'test-segment': undefined as string | undefined,
    'cart-sum': undefined as number | undefined,
    'bonus-sum': undefined as number | undefined,
    idfa: undefined as string | undefined,
    'view-type': undefined as string | undefined,
    'full-url-path': undefined as string | undefined,
  };
};

/**
 * Sends events to the marketplace's own collector. Logging an event costs its caller next to nothing:
 * the requests wait until the app is idle and leave one after the other, in the order of the events.
 */
export class IvuCollector {
  /** What every event says about the app, unless the event says otherwise. */
  readonly defaultInfo = createDefaultInfo();
  readonly defaultParams: {type_id?: number} = {};

  /** How the user last set each range filter. */
  readonly rangeFilters: Record<string, string> = {};
  listType?: string;
  /** The fast filter in force. */
  pfsID?: Id;
  prevReferer?: string;

  /** The visitor id that the collector gave this device. */
  ivuUid?: string;
  onIvuUidChange?: (uid: string) => void;

  /** Events from before the cart's sum and the test segment were known. */
  private delayedLogs: IvuEvent[] = [];
  private readonly outbox: (IvuEvent & {headers: Headers})[] = [];
  /** Events that never reached the collector. */
  unsentEvents: IvuEvent[] = [];
  private isSending = false;
  private isSegmentKnown = false;
  private headersSentWithClosestRequest: Headers = {};
  private readonly ivuTracking = new IvuTracking();

  constructor() {
    whenIdle(() => this.readIdfa());
  }

  /** Asks the device for the advertising identifier, which it has only with the user's permission. */
  async readIdfa(): Promise<void> {
    try {
      const id = await adIdentifier.get();
      if (id && id !== Constants.emptyIdfa) {
        this.setIdfa(id);
      }
    } catch {
      // Events do without it.
    }
  }

  /** The entry of every event. */
  logEvent(event: IvuEvent): void {
    if (!isActive()) {
      return;
    }
    this.delayedLogs.push(event);
    if (!this.isAnalyticsAllowedToSend()) {
      return;
    }
    const events = this.delayedLogs;
    this.delayedLogs = [];
    for (const held of events) {
      this._sendAnalytics(held);
    }
  }

  /** The first event of a run, which waits for nothing. */
  logInitial(): void {
    if (isActive()) {
      this._sendAnalytics({n: 'init', d: {}});
    }
    if (deviceConfig.isDetox) {
      this.recordUid(AppConfig.detoxIvuUid);
    }
  }

  /** A server without test segments answers that there is none, which is an answer too. */
  isAnalyticsAllowedToSend(): boolean {
    return (this.defaultInfo['cart-sum'] ?? null) !== null && this.isSegmentKnown;
  }

  _sendAnalytics({n, d, i}: IvuEvent): void {
    const event = {n, d: {...this.defaultParams, ...d}, i: {...this.defaultInfo, ...i}};
    if (deviceConfig.enableIvuTracking) {
      this.ivuTracking.track(event);
    } else if (!DebugConfig.useFixtures) {
      this.outbox.push({...event, headers: this.headersSentWithClosestRequest});
      this.sendWhenIdle();
    }
  }

  /** Sends what was lost for want of a network. */
  checkUnsentEvents(): void {
    const headers = this.headersSentWithClosestRequest;
    this.outbox.unshift(...this.unsentEvents.map(event => ({...event, headers})));
    this.unsentEvents = [];
    this.sendWhenIdle();
  }

  private sendWhenIdle(): void {
    if (this.isSending) {
      return;
    }
    this.isSending = true;
    whenIdle(() => this.sendOutbox());
  }

  private async sendOutbox(): Promise<void> {
    for (let next = this.outbox.shift(); next; next = this.outbox.shift()) {
      // One event that fails must not hold up the others.
      await this.deliver(next).catch(error => reportCrash(error, 'Analytics collector'));
    }
    this.isSending = false;
  }

  private async deliver({headers, ...event}: IvuEvent & {headers: Headers}): Promise<void> {
    // Imported here because the sample shop sends no events, and starts without the HTTP client.
    const {clients} = await import('App/api/clients');
    const response = await clients.ivu.send(() =>
      ivuMethods.ivuLogEvent(event.n, event.d, event.i, {headers}),
    );
    if (response.problem && UNDELIVERED.includes(response.problem)) {
      this.unsentEvents.push(event);
      return;
    }
    // The way is free again, whether or not the device has noticed.
    if (response.ok && this.unsentEvents.length > 0) {
      this.checkUnsentEvents();
    }
    this.refreshUid(response);
  }

  refreshUid({headers}: Pick<ApiResponse, 'headers'>): void {
    const uid = headers?.['set-cookie']?.match(/ivu-uid=([^;]*)/)?.[1];
    // An answer without an id, such as a failure, says nothing about the visitor.
    if (uid) {
      this.recordUid(uid);
    }
  }

  recordUid(uid: string): void {
    if (uid === this.ivuUid) {
      return;
    }
    this.setIvuUid(uid);
    this.onIvuUidChange?.(uid);
  }

  setIvuUid(uid: string): void {
    this.ivuUid = uid;
    productAnalytics.setUserUID(uid);
  }

  /** Sets the headers of all further events. */
  setHeadersSentWithClosestEvent(headers: Headers): Headers {
    this.headersSentWithClosestRequest = {...headers};
    return this.headersSentWithClosestRequest;
  }

  setReferer(referer: string): void {
    this.setHeadersSentWithClosestEvent({Referer: referer});
  }

  setIdfa(id: string): string {
    this.defaultInfo.idfa = id;
    return id;
  }

  setViewType(type?: string): void {
    this.listType = type;
    this.defaultInfo['view-type'] = type;
  }

  setABSegment(segment?: string): string | undefined {
    this.isSegmentKnown = true;
    this.defaultInfo['test-segment'] = segment;
    return segment;
  }

  setPfsID(id?: Id): void {
    this.pfsID = id;
  }

  setRangeFilters(key: string, kind: string): void {
    this.rangeFilters[key] = kind;
  }

  setUserId(id: Id): void {
    this.defaultInfo['user-id'] = id;
    productAnalytics.setUserProfileID(String(id));
  }

  setCartSum(sum: number): number {
    this.defaultInfo['cart-sum'] = sum;
    return sum;
  }

  setBonusSum(sum: number): number {
    this.defaultInfo['bonus-sum'] = sum;
    return sum;
  }

  setFullUrlPath(path?: string): string | undefined {
    this.defaultInfo['full-url-path'] = path;
    return path;
  }
}
