/*
 * Tests the heart button together with the store, the favourites bindings and a fake API that
 * remembers the item's entry. `show` prepares the user, the item's status and the API's answers,
 * and then renders the button. The tests press the heart and check it before and after `wait`,
 * which separates the immediate change on the screen from the result of the request. Timers are
 * fake throughout, so nothing delayed happens until a test advances the clock.
 */
import type {Item} from 'App/api/records/item';
import {renderInApp} from 'App/components/renderInApp';
import {MutableConstants} from 'App/config/MutableConstants';
import {setInstance} from 'App/navigation/navigationHandle';
import {itemStatusActions} from 'App/store/itemStatus';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {wishActions} from 'App/store/wish';
import {mockClientError, startTestStore} from 'App/workers/testStore';
import {wishBindings} from 'App/workers/wish/wishBindings';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {WishButton} from './WishButton';
import {WishSignIn} from './WishSignIn';

const navigate = jest.fn();
beforeEach(() => {
  jest.useFakeTimers();
  // These values live in a shared mutable object, so they are set again before each test to keep
  // one test from affecting the next.
  Object.assign(MutableConstants.screens, {activeScreen: 'list', lastCleared: ''});
  setInstance({navigate, getCurrentRoute: () => undefined} as never);
});
// The navigation handle is global too, so the mock is removed here.
afterEach(() => {
  jest.useRealTimers();
  setInstance(undefined);
});

const item: Item = {id: 1, sid: 10};

type Options = {
  wishItem?: number;
  isGuest?: boolean;
  isStatusLoaded?: boolean;
  isRejected?: boolean;
};

const show = ({wishItem = 0, isGuest, isStatusLoaded = true, isRejected}: Options = {}) => {
  // Stands for the entry's id on the server: it starts as `wishItem`, becomes 7 after an addition
  // and 0 after a removal. `loadStatus` reads it when called, so it reports the current value.
  let serverEntry = wishItem;
  const toggle = (entry: number, status: number) =>
    isRejected
      ? jest.fn(async () => {
          // The delay leaves time in which the heart is already filled but the rejection has not
          // arrived.
          await new Promise(resolve => setTimeout(resolve, 100));
          return mockClientError()();
        })
      : jest.fn(async () => {
          serverEntry = entry;
          return {ok: true, status, data: {id: entry}};
        });
  const api = {
    addItemToWishList: toggle(7, 201),
    removeItemsFromWishList: toggle(0, 204),
  };
  const {store, actions} = startTestStore(api as never, ...wishBindings);
  // Tests call this again after a change to pass the server's new entry id to the store.
  const loadStatus = () => {
    const items = [{...item, wish_item: serverEntry}];
    act(() => void store.dispatch(itemStatusActions.itemStatusSuccess({items}, 'list')));
  };
  const signIn = () => act(() => void store.dispatch(userActions.userSuccess({id: 3} as never)));
  if (isStatusLoaded) {
    loadStatus();
  }
  if (!isGuest) {
    signIn();
  }
  renderInApp(
    <WishButton
      itemID={item.id}
      onAction={isWished => store.dispatch(wishActions.addOrRemoveItemRequest({item, isWished}))}
    />,
    {store},
  );
  return {store, api, signIn, loadStatus, types: () => actions.map(({type}) => type)};
};

const press = () => fireEvent.press(screen.getByTestId('wishButton'));
const isFilled = () => screen.getByTestId('wishButton').props.accessibilityState.selected;
/**
 * 1000 ms is longer than the 100 ms of a rejected request, and the async variant also lets
 * promises settle between timers.
 */
const wait = () => act(() => jest.advanceTimersByTimeAsync(1000));

test.each([
  ['after the item’s status has loaded', true],
  ['before the item’s status has loaded', false],
])(
  'a press on the heart %s fills it at once and offers to add the item to a collection, and the next press empties it',
  async (_name, isStatusLoaded) => {
    const {store, api, loadStatus} = show({isStatusLoaded});
    press();
    // Checked before any time passes, so the fill can't come from the API's answer.
    expect(isFilled()).toBe(true);
    await wait();
    expect(isFilled()).toBe(true);
    expect(api.addItemToWishList).toHaveBeenCalledTimes(1);
    expect(store.getState().stuff.snackbarData).toMatchObject({buttonTitle: 'Добавить в список'});
    // The store now learns entry id 7, which the next press removes.
    loadStatus();
    press();
    expect(isFilled()).toBe(false);
    await wait();
    expect(api.removeItemsFromWishList).toHaveBeenCalledTimes(1);
  },
);

test('if the server rejects a new favourite, its heart empties and can be pressed again', async () => {
  const {api, store} = show({isRejected: true});
  press();
  await wait();
  expect(isFilled()).toBe(false);
  expect(store.getState().stuff.snackbarData).toBeUndefined();
  press();
  await wait();
  // The second call proves that the failed attempt left the item as not wished, since otherwise
  // this press would remove it.
  expect(api.addItemToWishList).toHaveBeenCalledTimes(2);
});

test('two quick presses leave the heart as it was', async () => {
  const {api} = show();
  press();
  press();
  expect(isFilled()).toBe(false);
  await wait();
  expect(isFilled()).toBe(false);
  // The second press still sends a removal, so the server ends in the same state as the heart.
  expect(api.removeItemsFromWishList).toHaveBeenCalledTimes(1);
});

test('the heart empties when the user signs out', async () => {
  const {store} = show();
  press();
  await wait();
  act(() => void store.dispatch(userActions.logoutSuccess()));
  expect(isFilled()).toBe(false);
});

test('while the device is offline, a press on the heart doesn’t change the favourites', () => {
  const {store, types} = show();
  act(() => void store.dispatch(stuffActions.saveConnectionStatus(false)));
  press();
  // Looks at the dispatched actions and not at the API, because the press must stop before a
  // request action is made.
  expect(types()).not.toContain(wishActions.addOrRemoveItemRequest.type);
});

// The columns are the end of the test's name, the entry id on the server and the expected number
// of additions. With entry 9 the item is already a favourite, so nothing may be added.
test.each([
  ['is added to the favourites', 0, 1],
  ['stays a favourite if it already was one', 9, 0],
])(
  'after a guest has pressed the heart and signed in, the item %s',
  async (_, wishItem, additions) => {
    // A guest's status isn't loaded, so at the press the app can't know about entry 9.
    const {store, api, signIn, loadStatus} = show({isGuest: true, isStatusLoaded: false, wishItem});
    press();
    const {type, params: request} = store.getState().stuff.swipeModal;
    expect(type).toBe('WishSignIn');
    // Renders the sheet from the stored params on the same store, so its button continues the
    // guest's original request.
    renderInApp(<WishSignIn {...(request as SheetParams['WishSignIn'])} />, {store});
    fireEvent.press(screen.getByText('Войти'));
    const [route, {screen: name, params}] = navigate.mock.lastCall;
    expect([route, name]).toEqual(['SignScreens', 'Login']);
    // The order matters: the user and the status must be in the store before `onSuccess` resumes
    // the request, so that the existing entry can be noticed.
    signIn();
    loadStatus();
    act(params.onSuccess);
    await wait();
    expect(api.addItemToWishList).toHaveBeenCalledTimes(additions);
  },
);
