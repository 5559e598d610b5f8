import type {Api} from 'App/api/Api';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {cookies} from 'App/platform/cookies';
import {secureStorage} from 'App/platform/secureStorage';
import {settingsActions} from 'App/store/settings';
import {startupActions} from 'App/store/startup';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {userBindings} from 'App/workers/user/userBindings';
import AsyncStorage from '@react-native-async-storage/async-storage';
import {Appearance} from 'react-native';
import {startBindings} from './startBindings';

jest.mock('App/platform/adIdentifier', () => ({
  adIdentifier: {getTrackingStatus: async () => 'denied', get: async () => ''},
}));
jest.mock('App/platform/cookies', () => ({cookies: {set: jest.fn(async () => undefined)}}));
jest.mock('App/platform/secureStorage', () => ({secureStorage: {get: jest.fn()}}));

const start = (api: Partial<Api> = {}) =>
  startTestStore(
    {getSession: mockSuccess(), getManifest: mockSuccess({}), ...api},
    ...startBindings,
    ...userBindings,
  );

beforeEach(async () => {
  jest.useFakeTimers();
  await AsyncStorage.setItem('is_already_launched', 'true');
});
afterEach(() => jest.useRealTimers());

const run = async ({store}: ReturnType<typeof start>, milliseconds = 0) => {
  store.dispatch(startupActions.startupApplication());
  await jest.advanceTimersByTimeAsync(milliseconds);
};

test("at startup, a guest's city is detected, and all other startup data is requested", async () => {
  const app = start();
  await run(app);
  expect(app.types()).toEqual(
    expect.arrayContaining([
      'SET_APP_VERSION',
      'USER_REQUEST',
      'GET_CART_INFO_REQUEST',
      'SORT_LIST_REQUEST',
      'GET_INSTALLMENT_REQUEST',
      'CITY_REQUEST',
    ]),
  );
  expect(app.types()).not.toContain('GET_SESSION');
  expect(app.store.getState().stuff).toMatchObject({appManifestFetching: false, appManifest: {}});
});

test('at startup, a signed-in user keeps their city, and their bonuses and promotions load', async () => {
  const app = start();
  app.store.dispatch(userActions.setCityId(7));
  app.store.dispatch(userActions.userSuccess({id: 1}));
  await run(app);
  expect(app.store.getState().location.selectedCity).toEqual({id: 7});
  expect(app.types()).toEqual(
    expect.arrayContaining(['GET_BONUS_BALANCE_REQUEST', 'GET_OFFERS_REQUEST']),
  );
  expect(app.types()).not.toContain('SET_CITY_REQUEST');
});

test.each([
  {
    name: 'the first launch continues as soon as the session is open',
    getSession: mockSuccess(),
    isAtOnce: true,
  },
  {
    name: 'if the session fails to open, the first launch continues after half a second',
    getSession: mockClientError(),
    isAtOnce: false,
  },
])('$name', async ({getSession, isAtOnce}) => {
  await AsyncStorage.clear();
  const app = start({getSession});
  await run(app);
  for (const request of ['SERVERS_REQUEST', 'GET_MANIFEST_REQUEST']) {
    expect(app.types().includes(request)).toBe(isAtOnce);
  }
  await jest.advanceTimersByTimeAsync(500);
  expect(app.types()).toContain('GET_MANIFEST_REQUEST');
  expect(await AsyncStorage.getItem('is_already_launched')).toBe('true');
});

test('after a reinstallation, the session is restored from the keychain', async () => {
  await AsyncStorage.clear();
  const cookie = {name: 'ivu-uid', value: 'visitor'};
  const saved: Record<string, string> = {
    tavi_cookie: JSON.stringify({'ivu-uid': cookie}),
    is_authorized: 'true',
  };
  jest.mocked(secureStorage.get).mockImplementation(async key => saved[key]);
  const app = start();
  await run(app);
  expect(cookies.set).toHaveBeenCalledWith(Constants.domainName, cookie);
  expect(deviceConfig.hasSavedUser).toBe(true);
  expect(app.store.getState().user.ivuUid).toBe('visitor');
  expect(AppConfig.adTrackingStatus).toBe('denied');
});

test('at startup, the selected test server is set before the first request', async () => {
  const app = start();
  app.store.dispatch(settingsActions.setTestServer('https://test.example', []));
  await run(app);
  const types = app.types();
  expect(types.lastIndexOf('SET_TEST_SERVER')).toBeLessThan(types.indexOf('SERVERS_REQUEST'));
  expect(app.store.getState().settings.serviceList).toBe(Constants.serviceList);
});

test.each([
  {name: 'at startup, the home page loads in parallel with the manifest', asks: true},
  {
    name: 'if a developer has set a request header, the home page loads only after the manifest',
    header: 'a: b',
    asks: false,
  },
])('$name', async ({header, asks}) => {
  const app = start({getManifest: () => new Promise(() => undefined)});
  app.store.dispatch(settingsActions.setNewHeader(!!header, header ?? ''));
  await run(app);
  expect(app.types().includes('HOME_BLOCKS_REQUEST')).toBe(asks);
});

test.each([
  {
    why: 'an update is required',
    manifest: mockSuccess({needForceUpdate: true, splashType: 'winter'}),
    error: false,
  },
  {why: 'the manifest fails to load', manifest: mockClientError(), error: true},
])('the app does not start if $why', async ({manifest, error}) => {
  const app = start({getManifest: manifest});
  await run(app, 1000);
  expect(app.types()).not.toContain('STARTUP');
  expect(app.store.getState().stuff.appManifestError).toBe(error);
});

test.each([
  ['null', null, {}],
  ['an HTML page', '<html></html>', {}],
  [
    'an object with damaged fields',
    {
      onboardings: null,
      systemToast: 'text',
      forceUpdateTitle: {},
      onboardingsUri: 5,
      isOldQR: true,
    },
    {isOldQR: true},
  ],
  [
    'an object with null fields',
    {onboardings: {sale: null, news: '2'}},
    {onboardings: {news: '2'}},
  ],
])('the app starts even if the manifest is %s', async (_name, data, appManifest) => {
  const app = start({getManifest: mockSuccess(data as object)});
  await run(app);
  expect(app.types()).toContain('STARTUP');
  expect(app.store.getState().stuff.appManifest).toEqual(appManifest);
});

test('the app starts even if a startup step throws', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.spyOn(Appearance, 'getColorScheme').mockImplementationOnce(() => {
    throw new Error('broken');
  });
  const app = start();
  await run(app);
  expect(app.types()).toContain('STARTUP');
});

test('null fields of the instalment data are removed', async () => {
  const sent = {items: [{name: 'Сплит', iconUri: null}], icons: null};
  const app = start({getInstallment: mockSuccess(sent) as never});
  await run(app);
  expect(app.store.getState().stuff.installmentInfo).toEqual({items: [{name: 'Сплит'}]});
});

test('if the server rejects the request for instalment plans, the plans that have already loaded stay', async () => {
  const getInstallment = mockClientError();
  const {store} = start({getInstallment: getInstallment as never});
  const ask = async () => {
    store.dispatch(stuffActions.getInstallmentRequest());
    await jest.advanceTimersByTimeAsync(0);
    return store.getState().stuff.installmentInfo?.items;
  };
  await ask();
  expect(store.getState().stuff.installmentInfo).toBeDefined();
  const items = [{name: 'Сплит'}];
  getInstallment.mockImplementationOnce(mockSuccess({items}) as never);
  expect(await ask()).toEqual(items);
  expect(await ask()).toEqual(items);
});
