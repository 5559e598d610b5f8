/*
 * Checks which links become `OPEN_URL` actions: the link that started the app, and those from the
 * system, in-app messages and push notifications. The platform modules are mocked, and the tests
 * themselves call the listeners that the component registered. All tests share one store and one
 * list of actions, so the later tests empty that list before they act.
 */
import {renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import {pushService} from 'App/platform/kits/pushService';
import {openOutside} from 'App/platform/openOutside';
import {startTestStore} from 'App/workers/testStore';
import {act} from '@testing-library/react-native';
import {Linking} from 'react-native';
import {NotificationContainer} from './NotificationContainer';

jest.mock('App/platform/openOutside', () => ({openOutside: jest.fn()}));
// `getDeviceUUID` calls back at once, so the listener for push clicks is registered during the
// shared start.
jest.mock('App/platform/kits/pushService', () => ({
  pushService: {
    initialize: jest.fn(async () => undefined),
    registerInAppCallbacks: jest.fn(),
    getDeviceUUID: jest.fn((onUUID: (uuid: string) => void) => onUUID('device')),
    onPushClickReceived: jest.fn(),
  },
}));

const OWN = `${Constants.domainName}/catalog/toys/`;
/**
 * Begins with the whole domain of the marketplace, so a check that compared only the start of the
 * link would wrongly accept it.
 */
const FOREIGN = `${Constants.domainName}.example/`;

const openFromSystem = jest.fn<void, [{url: string}]>();
const {store, actions} = startTestStore({});
const show = () => renderInApp(<NotificationContainer />, {store});
const getOpened = () => actions.filter(({type}) => type === 'OPEN_URL');

// The push SDK is started only once and keeps its listeners, so all tests share one start.
beforeAll(async () => {
  jest.useFakeTimers();
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(OWN);
  // Keeps the component's listener, so that tests can send a link as the system would.
  jest.spyOn(Linking, 'addEventListener').mockImplementation((_event, listener) => {
    openFromSystem.mockImplementation(listener);
    return {remove: jest.fn()} as never;
  });
  const {unmount} = show();
  // Advancing by 0 ms also lets pending promises settle, here the first link and the start of the
  // push SDK.
  await act(() => jest.advanceTimersByTimeAsync(0));
  unmount();
  show();
  await act(() => jest.advanceTimersByTimeAsync(0));
});
afterAll(() => jest.useRealTimers());

test('remounting `NotificationContainer` neither reopens the link that started the app nor restarts the push SDK', () => {
  expect(getOpened()).toMatchObject([{link: OWN, params: {isOpenedFromUrl: true}}]);
  expect(pushService.initialize).toHaveBeenCalledTimes(1);
  expect(store.getState().stuff.mindboxUUID).toBe('device');
});

test('only links of the marketplace open inside the app', () => {
  // Empties the array in place, because the store goes on recording into this same array.
  actions.length = 0;
  openFromSystem({url: FOREIGN});
  expect(getOpened()).toEqual([]);

  const click = jest.mocked(pushService.registerInAppCallbacks).mock.calls[0]?.[0][0]?.onInAppClick;
  click?.('1', FOREIGN);
  expect(openOutside).toHaveBeenCalledWith(FOREIGN);
  click?.('1', OWN);
  expect(getOpened()).toMatchObject([{link: OWN}]);
});

test.each([
  {
    name: 'with a confirmation code and link params',
    payload: '{"auto_complete": {"pinCode": 1234}, "sort": "price"}',
    pin: '1234',
    sort: 'price',
  },
  {name: 'without a payload', payload: 'null', pin: null},
  {name: 'with a broken payload', payload: '{"sort"', pin: null},
])('a push notification $name opens its link a second later', async ({payload, pin, sort}) => {
  const open = jest.mocked(pushService.onPushClickReceived).mock.calls[0]?.[0];
  // Clears the code that the previous case stored. Otherwise the cases that expect `null` would
  // still find `1234`.
  store.dispatch({type: 'SET_PUSH_AUTO_COMPLETE', data: null});
  actions.length = 0;
  open?.(OWN, payload);
  expect(store.getState().stuff.pushAutoComplete).toBe(pin);
  expect(getOpened()).toEqual([]);
  await jest.advanceTimersByTimeAsync(1000);
  expect(getOpened()).toMatchObject([
    {link: OWN, params: {isOpenedFromUrl: true, ...(sort && {sort})}},
  ]);
});
