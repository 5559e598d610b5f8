import type {InfoPage} from 'App/api/records/app';
import {setInstance} from 'App/navigation/navigationHandle';
import {requestCameraPermission} from 'App/platform/cameraPermission';
import {pushService} from 'App/platform/kits/pushService';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {startBindings} from 'App/workers/start/startBindings';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {userBindings} from './userBindings';

jest.mock('App/platform/cameraPermission');
jest.mock('App/platform/adIdentifier', () => ({
  adIdentifier: {requestPermission: () => Promise.reject(new Error('native')), get: async () => ''},
}));
jest.mock('App/platform/kits/pushService', () => ({
  pushService: {updateNotificationPermissionStatus: jest.fn()},
}));
jest.mock('App/platform/kits/pushPermission', () => ({
  pushPermission: {check: async () => true, request: async () => true},
}));

test.each([
  {
    name: 'the camera for a photo search opens if it is allowed',
    camera: 'searchItems',
    permission: 'granted',
    opens: true,
    state: [true, true],
  },
  {
    name: 'for a claim, the app only asks for the camera permission, because the claim opens the camera itself',
    camera: 'claim',
    permission: 'granted',
    opens: false,
    state: [true, true],
  },
  {
    name: 'the barcode scanner opens without the camera if the user denies access to it',
    camera: 'barcode',
    permission: 'denied',
    opens: true,
    state: [false, true],
  },
  {
    name: 'the barcode scanner opens without the camera if the device restricts it',
    camera: 'barcode',
    permission: 'restricted',
    opens: true,
    state: [false, false],
  },
] as const)('$name', async ({camera, permission, opens, state}) => {
  jest.mocked(requestCameraPermission).mockResolvedValue(permission);
  const {store} = startTestStore({}, ...userBindings, ...startBindings);
  store.dispatch(stuffActions.openCameraRequest(camera));
  await flushPromises();
  const {shouldOpenCamera, isCameraAuthorized, isCameraAvailable} = store.getState().stuff;
  expect(shouldOpenCamera).toBe(opens);
  expect([isCameraAuthorized, isCameraAvailable]).toEqual(state);
});

test.each([
  {
    name: 'if the user has left the page, the camera for a photo search does not open',
    camera: 'searchItems',
    isAuthorized: null,
  },
  {
    name: 'if the user has left the page, the camera permission for a claim is still stored',
    camera: 'claim',
    isAuthorized: true,
  },
])('$name', async row => {
  const getCurrentRoute = jest.fn(() => ({key: 'search'}));
  setInstance({getCurrentRoute} as never);
  jest.mocked(requestCameraPermission).mockImplementation(async () => {
    getCurrentRoute.mockReturnValue({key: 'next'});
    return 'granted';
  });
  const {store} = startTestStore({}, ...userBindings, ...startBindings);
  store.dispatch(stuffActions.openCameraRequest(row.camera));
  await flushPromises();
  setInstance(undefined);
  const {shouldOpenCamera, isCameraAuthorized} = store.getState().stuff;
  expect(shouldOpenCamera).toBe(false);
  expect(isCameraAuthorized).toBe(row.isAuthorized);
});

test('the push service is notified only if the permission for push notifications has changed', async () => {
  const {store} = startTestStore({}, ...userBindings, ...startBindings);
  for (const previous of [false, true]) {
    store.dispatch(userActions.pushPermissionSuccess(previous));
    store.dispatch(stuffActions.checkPushPermission());
    await flushPromises();
    expect(store.getState().stuff.fetchingPushPermission).toBe(false);
  }
  expect(jest.mocked(pushService.updateNotificationPermissionStatus).mock.calls).toEqual([[true]]);
});

test.each([
  {
    name: 'after the app has asked for permission to send push notifications, it calls the callback',
    kind: 'onBoardingPush',
  },
  {
    name: 'after the app has asked for permission to use the advertising id, it calls the callback even if the request fails',
    kind: 'onBoardingTracking',
  },
])('$name', async ({kind}) => {
  const callback = jest.fn();
  const {store} = startTestStore({}, ...userBindings, ...startBindings);
  store.dispatch(stuffActions.messagePermission(kind, callback));
  await flushPromises();
  expect(callback).toHaveBeenCalledTimes(1);
});

test('information pages requested at the same time all load, and their text may be in either of two fields', async () => {
  const pages: InfoPage[] = [
    {id: 0, content: 'a'},
    {id: 1, description: 'b'},
    {id: 2, description: '', content: 'c'},
  ];
  const {store} = startTestStore(
    {getPageText: async id => mockSuccess(pages[Number(id)])()},
    ...userBindings,
    ...startBindings,
  );
  for (const {id} of pages) {
    store.dispatch(stuffActions.pageTextRequest(id));
  }
  await flushPromises();
  const {infoPages, infoPageError} = store.getState().stuff;
  expect(Object.values(infoPages).map(({text}) => text)).toEqual(['a', 'b', 'c']);
  expect(infoPageError).toBe(false);
});

test.each([
  {outcome: 'shows a message if it should open after loading', onSuccess: jest.fn(), toasts: 1},
  {outcome: 'shows no message if it is already open', onSuccess: undefined, toasts: 0},
])('an information page that fails to load $outcome', async ({onSuccess, toasts}) => {
  const {store} = startTestStore({getPageText: mockClientError()}, ...startBindings);
  store.dispatch(stuffActions.pageTextRequest(1, onSuccess));
  await flushPromises();
  expect(store.getState().stuff.toastMessages).toHaveLength(toasts);
});
