/*
 * Checks what the reporting functions pass on to the analytics services, with mocks in place of
 * the native modules and of the collector's `logEvent`. The flags, `NativeModules` and
 * `IvuAnalytics.defaultInfo` are shared by all tests. `beforeEach` restores the two flags and the
 * three modules listed there; whatever else a test sets stays for the tests after it.
 */
import {AppConfig} from 'App/config/AppConfig';
import {deviceConfig} from 'App/config/deviceConfig';
import {adIdentifier} from 'App/platform/adIdentifier';
import {NativeModules} from 'react-native';
import {FirebaseCrashlytics} from './FirebaseCrashlytics';
import {IvuAnalytics} from './IvuAnalytics';
import {crash, logEvent, setUserId} from './logEvent';
import {logEventOops} from './logEventOops';
import {requestAdIdentifierPermission, requestMessagingPermission} from './permissions';
import {reportCaughtError} from './reportCaughtError';

// Both calls succeed by default, so a test overrides just the single call it is about, with a
// `Once` value.
jest.mock('App/platform/adIdentifier', () => ({
  adIdentifier: {get: jest.fn(async () => ''), requestPermission: jest.fn(async () => undefined)},
}));

/**
 * The empty implementation keeps the real collector from running. Only `logEvent` is replaced:
 * `defaultInfo` stays real, and the permission test reads it.
 */
const ivu = jest.spyOn(IvuAnalytics, 'logEvent').mockImplementation();
const firebase = {logEvent: jest.fn(), setUserId: jest.fn()};
const metrica = {sendEvent: jest.fn()};
const crashlytics = {
  log: jest.fn(),
  recordError: jest.fn(),
  setAttribute: jest.fn(),
  crash: jest.fn(),
};

beforeEach(() => {
  // Forgets earlier calls but keeps the mock implementations. The tests that read `lastCall`
  // depend on this: without it they could see a call from the test before.
  jest.clearAllMocks();
  // Puts the modules back before each test, because one test below removes `FirebaseAnalytics`.
  Object.assign(NativeModules, {
    FirebaseAnalytics: firebase,
    FirebaseCrashlytics: crashlytics,
    YMetrica: metrica,
  });
  deviceConfig.hasOnlyHMS = false;
  AppConfig.isAnalyticsActive = true;
});

// Each row holds the end of the test's title, the arguments of `logEvent`, and the arguments that
// each service should receive. In the row on nested fields, `pos.lat` becomes `pos_lat`, the first
// entry of `ids` becomes `ids_0`, the empty `deep` leaves no field, and 150 characters are cut to
// 99.
it.each<[string, Parameters<typeof logEvent>, object]>([
  [
    'the fields of an event to the marketplace’s own collector',
    ['sort', {by: 'price'}],
    {ivu: [{n: 'sort', d: {by: 'price'}, i: {}}]},
  ],
  [
    'an event without fields to the marketplace’s own collector',
    ['sort', null],
    {ivu: [{n: 'sort', d: {}, i: {}}]},
  ],
  [
    '`external` fields to Firebase, with nested fields flattened and long texts shortened',
    ['add-to-cart', {external: {pos: {lat: 1, deep: {}}, ids: [7], text: 'x'.repeat(150)}}],
    {firebase: ['add_to_cart', {pos_lat: 1, ids_0: 7, text: 'x'.repeat(99)}]},
  ],
  [
    'an event to Firebase under the name in `external.eventName`',
    ['custom', {external: {eventName: 'barcode_scanner'}}],
    {firebase: ['barcode_scanner', {}]},
  ],
  [
    'a single `external` value to Firebase in the field `error`',
    ['uploadFileError', {external: 'why'}],
    {firebase: ['uploadFileError', {error: 'why'}]},
  ],
  [
    '`external` fields only to the product analytics if `yMetrica` is set',
    ['share_item', {external: {5: ''}, yMetrica: true}],
    {metrica: ['share_item', {5: ''}]},
  ],
  [
    'an event to all requested services, without credentials',
    [
      'app_crash',
      {
        ivu: {a: 1},
        external: {password: 'secret', url: '/a?token=secret'},
        yMetrica: true,
        withFirebase: true,
      },
    ],
    {
      ivu: [{n: 'app_crash', d: {a: 1}, i: {}}],
      metrica: ['app_crash', {password: '***', url: '/a?token=***'}],
      firebase: ['app_crash', {password: '***', url: '/a?token=***'}],
    },
  ],
])('logEvent sends %s', (_what, args, calls) => {
  logEvent(...args);
  // A service that wasn't called has an undefined `lastCall`, which `toEqual` treats like a
  // missing key. Leaving a service out of a row therefore also checks that it received nothing.
  expect({
    ivu: ivu.mock.lastCall,
    firebase: firebase.logEvent.mock.lastCall,
    metrica: metrica.sendEvent.mock.lastCall,
  }).toEqual(calls);
});

it("on devices that have only Huawei's services, Google's analytics and crash reports aren't called", () => {
  // Set after the imports, so the test passes only if the flag is read at the time of the call.
  deviceConfig.hasOnlyHMS = true;
  logEvent('a', {external: {b: 1}});
  setUserId(1, true);
  crash();
  expect(firebase.logEvent).not.toHaveBeenCalled();
  expect(firebase.setUserId).not.toHaveBeenCalled();
  expect(crashlytics.crash).not.toHaveBeenCalled();
});

it('while analytics are turned off, the app sends crash reports but no events', () => {
  AppConfig.isAnalyticsActive = false;
  logEvent('a', {ivu: {b: 1}, external: {b: 1}});
  crash();
  expect(ivu).not.toHaveBeenCalled();
  expect(firebase.logEvent).not.toHaveBeenCalled();
  expect(crashlytics.crash).toHaveBeenCalled();
});

it("crash reports contain the user's presses, but no credentials", () => {
  // Keeps errors that are logged on the way out of the test output.
  jest.spyOn(console, 'error').mockImplementation();
  FirebaseCrashlytics.logPress('increase', {id: 5, newQty: 2, token: 'secret'});
  expect(crashlytics.log).toHaveBeenCalledWith('Pressed "increase" {id: 5, newQty: 2, token: ***}');
  reportCaughtError(new Error('No route for /login?hash=secret'), 'OPEN_URL');
  // The code 'OPEN_URL' comes before the message, and the secret is masked inside the message's
  // link, not only in fields with a telling name.
  expect(crashlytics.recordError.mock.lastCall?.[0]).toBe('OPEN_URL: No route for /login?hash=***');
});

// Covers four failures: a rejected promise, an exception thrown at once, a missing native module,
// and fields that contain themselves. There is no `expect`, as the test fails by itself if a call
// throws.
it("logEvent doesn't throw if an analytics service fails", async () => {
  firebase.logEvent.mockRejectedValueOnce(new Error('native'));
  metrica.sendEvent.mockImplementationOnce(() => {
    throw new Error('native');
  });
  logEvent('a', {external: {b: 1}, yMetrica: true, withFirebase: true});
  NativeModules.FirebaseAnalytics = undefined;
  logEvent('a', {external: {b: 1}});
  jest.spyOn(console, 'error').mockImplementation();
  const endless: {self?: object} = {};
  endless.self = endless;
  logEvent('a', {external: endless});
  // Gives the rejected promise from the first call a turn to be handled before the test ends.
  await Promise.resolve();
});

it('a failed request is reported with its details and the network type, but without secrets', async () => {
  // This module isn't among those that `beforeEach` restores, so the test sets it itself and
  // clears it again for its second half.
  NativeModules.NetworkStatus = {detectVPN: async () => true};
  await logEventOops({
    ok: false,
    status: 404,
    problem: 'CLIENT_ERROR',
    duration: 12,
    config: {url: '/orders/?token=secret', method: 'get'},
    data: {message: 'Нет', access_token: 'secret'},
  });
  // The order of the texts matters, since `toEqual` compares lists entry by entry. The token is
  // masked both in the address and in the response body.
  expect(ivu.mock.lastCall?.[0].d).toEqual({
    category: 'oops',
    custom_str: [
      'url:/orders/?token=***',
      'method:get',
      'status:404',
      'problem:CLIENT_ERROR',
      'duration:12',
      'response:{"message":"Нет","access_token":"***"}',
    ],
  });
  expect(metrica.sendEvent).toHaveBeenCalledWith('oops', {vpn: ''});

  NativeModules.NetworkStatus = undefined;
  // A timeout changes the category for the collector, while the product analytics still receives
  // 'oops'. With the VPN module gone, the field's name changes from `vpn` to `3g`.
  await logEventOops({ok: false, problem: 'TIMEOUT_ERROR'});
  expect(ivu.mock.lastCall?.[0].d).toMatchObject({category: 'timeout_error'});
  expect(metrica.sendEvent).toHaveBeenLastCalledWith('oops', {'3g': ''});
});

describe('permissions', () => {
  it('the permission for push notifications counts as denied if the app has no push SDK', async () => {
    const callback = jest.fn();
    // Has to run before the next line adds the module. The module then stays in `NativeModules`,
    // so a later test that needs it to be absent must remove it first.
    expect(await requestMessagingPermission(callback)).toBe(false);
    NativeModules.MindboxConnect = {connect: async () => true};
    expect(await requestMessagingPermission(callback)).toBe(true);
    // The callback receives the same answer as the promise, once for each request.
    expect(callback.mock.calls).toEqual([[false], [true]]);
  });

  it('requesting the advertising identifier always calls the callback, and never stores an identifier of zeros', async () => {
    const callback = jest.fn();
    jest.mocked(adIdentifier.get).mockResolvedValueOnce('00000000-0000-0000-0000-000000000000');
    expect(await requestAdIdentifierPermission(callback)).toBe(true);
    // Must be checked before the next request, which stores 'id' in the shared `defaultInfo`. The
    // result above is still true, so it doesn't tell whether an identifier was stored.
    expect(IvuAnalytics.defaultInfo.idfa).toBeUndefined();
    jest.mocked(adIdentifier.get).mockResolvedValueOnce('id');
    await requestAdIdentifierPermission(callback);
    expect(IvuAnalytics.defaultInfo.idfa).toBe('id');
    jest.mocked(adIdentifier.requestPermission).mockRejectedValueOnce(new Error('native'));
    expect(await requestAdIdentifierPermission(callback)).toBe(false);
    // Three requests were made, so the rejected one reached the callback too.
    expect(callback).toHaveBeenCalledTimes(3);
  });
});
