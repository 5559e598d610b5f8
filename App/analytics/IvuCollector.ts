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
import {reportCaughtError} from './reportCaughtError';

export type Id = number | string;
export type EventFields = Record<string, unknown>;

/** `n` is the event's name, `d` its data, and `i` information about the app and the page. */
export type IvuEvent = {n: string; d: EventFields; i?: EventFields};

type Headers = Record<string, string>;

/** After these problems, an event is sent again: it probably hasn't reached the collector. */
const UNDELIVERED = ['NETWORK_ERROR', 'CONNECTION_ERROR'];

const isActive = () => AppConfig.isAnalyticsActive || deviceConfig.enableIvuTracking;

const whenIdle = (callback: () => void): void => {
  if (typeof requestIdleCallback === 'function') {
    requestIdleCallback(callback, {timeout: TimeDelay.delay1000});
  } else {
    setTimeout(callback);
  }
};

/**
 * Fields of `defaultInfo`, under the names that the collector expects. `vp` (viewport) and `sr`
 * (screen) both contain the size of the window.
 */
const createDefaultInfo = () => {
  const {width, height} = Dimensions.get('window');
  return {
    vp: [width, height],
    sr: [width, height],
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
 * Sends events to the marketplace's own collector. To keep logging fast, events are queued. They
 * are sent one after another once the app is idle.
 */
export class IvuCollector {
  /**
   * Information about the app and the page that is sent with every event. An event can override it.
   */
  readonly defaultInfo = createDefaultInfo();
  readonly defaultParams: {type_id?: number} = {};

  /** How the user last changed each range filter, for example with the slider. */
  readonly rangeFilters: Record<string, string> = {};
  listType?: string;
  /** Id of the selected filter page, a set of filters that the server suggests. */
  pfsID?: Id;
  prevReferer?: string;

  /** Id that the collector has given to this device. */
  ivuUid?: string;
  onIvuUidChange?: (uid: string) => void;

  /** Events held until the cart sum and the test segment are loaded. */
  private delayedLogs: IvuEvent[] = [];
  private readonly outbox: (IvuEvent & {headers: Headers})[] = [];
  /** Events that didn't reach the collector. */
  unsentEvents: IvuEvent[] = [];
  private isSending = false;
  private isSegmentKnown = false;
  private headersSentWithClosestRequest: Headers = {};
  private readonly ivuTracking = new IvuTracking();

  constructor() {
    whenIdle(() => this.readIdfa());
  }

  /** Reads the advertising identifier, which is available only with the user's permission. */
  async readIdfa(): Promise<void> {
    try {
      const id = await adIdentifier.get();
      if (id && id !== Constants.emptyIdfa) {
        this.setIdfa(id);
      }
    } catch {
      // If the identifier can't be read, send the events without it.
    }
  }

  /** Sends an event, or holds it until the cart sum and the test segment are loaded. */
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
    for (const heldEvent of events) {
      this._sendAnalytics(heldEvent);
    }
  }

  /**
   * Sends the first event after startup without waiting for the cart sum and the test segment. In
   * automated tests, also sets `ivuUid` to a fixed value.
   */
  logInitial(): void {
    if (isActive()) {
      this._sendAnalytics({n: 'init', d: {}});
    }
    if (deviceConfig.isDetox) {
      this.recordUid(AppConfig.detoxIvuUid);
    }
  }

  /**
   * Whether the cart sum and the test segment are loaded. A loaded segment can be undefined, because
   * some servers have no test segments.
   */
  isAnalyticsAllowedToSend(): boolean {
    return (this.defaultInfo['cart-sum'] ?? null) !== null && this.isSegmentKnown;
  }

  /**
   * Adds the default fields and queues the event. Automated tests write the event to a file
   * instead, and the sample shop drops it.
   */
  _sendAnalytics({n, d, i}: IvuEvent): void {
    const event = {n, d: {...this.defaultParams, ...d}, i: {...this.defaultInfo, ...i}};
    if (deviceConfig.enableIvuTracking) {
      this.ivuTracking.track(event);
    } else if (!DebugConfig.useFixtures) {
      this.outbox.push({...event, headers: this.headersSentWithClosestRequest});
      this.sendWhenIdle();
    }
  }

  /** Repeats the requests for events that didn't reach the collector. */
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
      // Report an event that fails, and continue with the following ones.
      await this.deliver(next).catch(error => reportCaughtError(error, 'Analytics collector'));
    }
    this.isSending = false;
  }

  private async deliver({headers, ...event}: IvuEvent & {headers: Headers}): Promise<void> {
    // Import the HTTP clients lazily: the sample shop sends no events, so it doesn't need them at
    // startup.
    const {clients} = await import('App/api/clients');
    const response = await clients.ivu.send(() =>
      ivuMethods.ivuLogEvent(event.n, event.d, event.i, {headers}),
    );
    if (response.problem && UNDELIVERED.includes(response.problem)) {
      this.unsentEvents.push(event);
      return;
    }
    // Send the failed events now instead of waiting until the device reports a connection, because
    // the collector can be reached again.
    if (response.ok && this.unsentEvents.length > 0) {
      this.checkUnsentEvents();
    }
    this.refreshUid(response);
  }

  refreshUid({headers}: Pick<ApiResponse, 'headers'>): void {
    const uid = headers?.['set-cookie']?.match(/ivu-uid=([^;]*)/)?.[1];
    // Keep the stored id if the response has none, for example after a failure.
    if (uid) {
      this.recordUid(uid);
    }
  }

  /** Stores the id of the device and reports a change, so that the app can save it. */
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

  /** Sets the headers for all further events. */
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
