/*
 * Tests that `useConnection` separates the connection type, which changes at once, from
 * `isConnected` and its message, which wait 2 seconds. `start` mounts the hook with a test store
 * and picks up the listener that the hook gave to the NetInfo mock. `change` then plays the part
 * of the OS: it reports a state and moves the fake clock on.
 */
import {StoreProvider} from 'App/components/StoreProvider';
import {Constants} from 'App/config/Constants';
import {setInstance} from 'App/navigation/navigationHandle';
import {selectIsOffline, stuffActions} from 'App/store/stuff';
import {startTestStore} from 'App/workers/testStore';
import NetInfo, {type NetInfoState} from '@react-native-community/netinfo';
import {act, renderHook} from '@testing-library/react-native';
import {useConnection} from './useConnection';

const WIFI = {type: 'wifi', isConnected: true} as NetInfoState;
// Android may report a lost connection like this.
const NONE = {type: 'unknown', isConnected: false} as NetInfoState;

beforeEach(() => {
  jest.useFakeTimers();
  // The offline message is shown only if a screen is open, so the tests need a current route.
  setInstance({getCurrentRoute: () => ({name: 'Catalog'})} as never);
});
afterEach(() => {
  setInstance(undefined);
  jest.useRealTimers();
});

const start = () => {
  const {store, types} = startTestStore({});
  renderHook(useConnection, {
    wrapper: ({children}) => <StoreProvider store={store}>{children}</StoreProvider>,
  });
  // The last call belongs to the hook rendered just above, even if earlier tests have subscribed
  // too.
  const [listener] = jest.mocked(NetInfo.addEventListener).mock.lastCall ?? [];
  return {
    store,
    types,
    // A function, so that each call reads the state after the latest change.
    state: () => store.getState(),
    change: (state: NetInfoState, milliseconds: number) =>
      act(async () => {
        listener?.(state);
        await jest.advanceTimersByTimeAsync(milliseconds);
      }),
  };
};

test('if the connection is lost for a short time, the app is offline at once, but shows no message', async () => {
  const {state, change, types} = start();
  // 1500 ms is less than the delay of 2000, so the status timer is still pending when WIFI arrives
  // and cancels it. `isConnected` was never changed, so WIFI starts no new timer.
  await change(NONE, 1500);
  expect(selectIsOffline(state())).toBe(true);
  await change(WIFI, 5000);
  expect(selectIsOffline(state())).toBe(false);
  expect(types()).not.toContain('SAVE_CONNECTION_STATUS');
  expect(state().stuff.connectionType).toBe('wifi');
});

test('if the connection is lost for longer, a message appears, and only this message disappears when the connection returns', async () => {
  const {store, state, change} = start();
  const getToasts = () => state().stuff.toastMessages.map(({text}) => text);
  await change(WIFI, 0);
  store.dispatch(
    stuffActions.showToastMessage({toastType: Constants.toastType.error, text: 'Другое'}),
  );
  await change(NONE, 2000);
  expect(state().stuff.isConnected).toBe(false);
  expect(getToasts()).toEqual(['Другое', 'Упс, пропал интернет :(']);
  // The message is hidden by its id, so the other toast must survive.
  await change(WIFI, 2000);
  expect(state().stuff.isConnected).toBe(true);
  expect(getToasts()).toEqual(['Другое']);
});
