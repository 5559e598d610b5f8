/*
 * Tests the cart button together with the store and the cart's workers, against a mocked server.
 * `show` renders the button and returns `sent`, the list of quantities that reached the server. A
 * typical test presses or types, moves the fake clock forward with `wait`, and then compares
 * `sent` and the text of the field with the expected values. This covers both what the user sees
 * and how many requests the presses cause.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import {MutableConstants} from 'App/config/MutableConstants';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {cartBindings} from 'App/workers/cart/cartBindings';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen, within} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import {TextInput, View} from 'react-native';
import {Calculator} from './Calculator';

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(MutableConstants.screens, {activeScreen: 'list', lastCleared: ''});
});
afterEach(() => jest.useRealTimers());

const item = {id: 1, sid: 10};
const availableItem = {...item, is_available_in_settlement: true, is_enough: true};

type Options = {qty?: number; isStatusLoaded?: boolean; isRejected?: boolean};

/**
 * Renders the cart button of an item. The mocked server stores the last quantity that it receives.
 */
const show = (
  props: Partial<ComponentProps<typeof Calculator>> = {},
  {qty, isStatusLoaded = true, isRejected}: Options = {},
) => {
  // State of the mocked server, which its status replies read at the time of the request. Without
  // a quantity, or with 0, the item isn't in the cart.
  let serverItem = {...availableItem, cart_item: qty ? {id: 5, qty} : null};
  const sent: number[] = [];
  const api = {
    addOrUpdateItemInCart: isRejected
      ? mockClientError()
      : jest.fn(async (newQty: number) => {
          sent.push(newQty);
          // Replaces the object instead of changing it, so that a status handed out earlier keeps
          // its old quantity.
          serverItem = {...availableItem, cart_item: {id: 5, qty: newQty}};
          return {ok: true, status: 200, data: {qty: newQty, item_id: 1}};
        }),
    removeItemFromCart: jest.fn(async () => {
      // A removal is recorded as 0, so [3, 0] means that the quantity was set to 3 and the item
      // was then removed.
      sent.push(0);
      serverItem = {...availableItem, cart_item: null};
      return {ok: true, status: 204};
    }),
    getItemStatus: jest.fn(async () => ({ok: true, status: 200, data: {items: [serverItem]}})),
    getCart: mockSuccess({}),
  };
  const {store, actions} = startTestStore(api as never, ...cartBindings);
  // Without this status, the button doesn't know the cart quantity and has to ask the server for
  // it.
  if (isStatusLoaded) {
    store.dispatch(itemStatusActions.itemStatusSuccess({items: [serverItem]}, 'list'));
  }
  const {unmount, dispatch} = renderInApp(
    <PressOriginProvider algo="similar">
      <Calculator item={item} hasButton testID="add" {...props} />
    </PressOriginProvider>,
    {store},
  );
  return {store, dispatch, actions, sent, unmount};
};

const press = (testID: string, times = 1) => {
  for (let i = 0; i < times; i++) {
    fireEvent.press(screen.getByTestId(testID));
  }
};
/**
 * The asynchronous variant also lets promises settle between timers, so the mocked replies are
 * processed during the wait.
 */
const wait = (ms = 3000) => act(() => jest.advanceTimersByTimeAsync(ms));
const getQtyText = () => screen.getByTestId('stepper').props.value;

test('every quick press on plus counts, even before the server has responded to the first press', async () => {
  const {sent} = show();
  press('add');
  press('plusButton', 10);
  expect(getQtyText()).toBe('11');
  await wait();
  // The first press sends 1 at once, and the ten presses on plus are combined into a single
  // request for 11.
  expect(sent).toEqual([1, 11]);
  expect(getQtyText()).toBe('11');
});

test.each([
  {result: "adds the item if it isn't in the cart yet", inCart: 0, sent: [1], shows: '1'},
  {
    result: 'changes nothing if the item is already in the cart',
    inCart: 5,
    sent: [],
    shows: '5',
  },
])(
  'if the cart quantity is unknown, "В корзину" loads it and $result',
  async ({inCart, sent: expectedSent, shows}) => {
    const {sent} = show({}, {qty: inCart, isStatusLoaded: false});
    // The second press comes while the quantity is still loading and must not count, so the result
    // is 1 and not 2.
    press('add', 2);
    expect(screen.queryByTestId('stepper')).toBeNull();
    await wait();
    expect([sent, getQtyText()]).toEqual([expectedSent, shows]);
  },
);

test("the plus button can't raise the quantity above the remaining stock", async () => {
  const {dispatch, sent} = show({}, {qty: 1});
  // Five presses from 1 would give 6, but the balance of 3 is the limit.
  const status = {...availableItem, is_enough: false, balance: 3, cart_item: {id: 5, qty: 1}};
  dispatch(itemStatusActions.itemStatusSuccess({items: [status]}, 'list'));
  press('plusButton', 5);
  await wait();
  expect([sent, getQtyText()]).toEqual([[3], '3']);
});

test('reducing the quantity to zero removes the item, unless the user presses plus soon afterwards', async () => {
  const {sent} = show({}, {qty: 2});
  press('minusButton', 2);
  expect(getQtyText()).toBe('0');
  // The removal is still waiting at this point. The presses count up from 0 to 3, so the server
  // receives only the 3 and no removal.
  press('plusButton', 3);
  await wait();
  expect(sent).toEqual([3]);
  press('minusButton', 3);
  await wait();
  expect(sent).toEqual([3, 0]);
  expect(screen.getByTestId('add')).toBeTruthy();
});

test('if the cart button unmounts right after a press or while the user types, the quantity is still sent', async () => {
  const {sent, unmount} = show({}, {qty: 2});
  press('plusButton');
  unmount();
  // Much shorter than the default wait, so the test fails if the quantity is only sent after a
  // long delay.
  await wait(100);
  expect(sent).toEqual([3]);

  const typed = show({}, {qty: 2});
  fireEvent.changeText(screen.getByTestId('stepper'), '7');
  // A list that closes clears the statuses of its items before the cart button unmounts.
  act(() => {
    typed.store.dispatch(itemStatusActions.clearItemStatusList('list'));
    typed.unmount();
  });
  await wait(100);
  expect(typed.sent).toEqual([7]);
});

test('if an item is removed from the cart right after a press on plus, the new quantity is not sent', async () => {
  const {sent, dispatch} = show({}, {qty: 2});
  press('plusButton');
  // The 3 from the press is still pending here. The removal must drop it, or the item would return
  // to the cart.
  dispatch(cartActions.cartRemoveItemRequest({item}));
  await wait();
  expect(sent).toEqual([0]);
});

test('if the page shows an item twice, presses on both of its buttons are sent in order', async () => {
  const {store, sent} = show({}, {qty: 5});
  renderInApp(
    <View>
      {['first', 'second'].map(card => (
        <View key={card} testID={card}>
          <Calculator item={item} hasButton />
        </View>
      ))}
    </View>,
    {store},
  );
  fireEvent.press(within(screen.getByTestId('first')).getByTestId('plusButton'));
  fireEvent.press(within(screen.getByTestId('second')).getByTestId('minusButton'));
  await wait();
  // Both buttons count from the 5 in the cart: plus gives 6, and minus gives 4 rather than 5.
  expect(sent).toEqual([6, 4]);
});

test.each([
  ['has loaded', true],
  ["hasn't loaded yet", false],
])(
  'if the server rejects a new cart item whose status %s, the cart button can be pressed again',
  async (_moment, isStatusLoaded) => {
    const {actions} = show({}, {isStatusLoaded, isRejected: true});
    // Counts the requested changes in the store's actions, because the rejecting mock doesn't add
    // anything to `sent`.
    const countAdditions = () =>
      actions.filter(({type}) => type === cartActions.cartUpdateItemRequest.type).length;
    press('add');
    await wait();
    press('add');
    expect(countAdditions()).toBe(2);
    // Lets the second request finish before the test ends.
    await wait();
  },
);

const type = (text: string) => {
  fireEvent(screen.getByTestId('stepper'), 'focus');
  fireEvent.changeText(screen.getByTestId('stepper'), text);
};
const blur = () => fireEvent(screen.getByTestId('stepper'), 'blur');

test('a typed quantity is sent when the field loses the focus, unless the field is empty', async () => {
  const rsAdd = jest.spyOn(IvuAnalytics, 'rsAdd').mockImplementation();
  const onChangeQty = jest.fn();
  const {sent} = show({onChangeQty}, {qty: 3});

  // Leaving the empty field restores the 3 and sends nothing, so the single `rsAdd` call expected
  // below belongs to the 5.
  type('');
  blur();
  expect(getQtyText()).toBe('3');
  type('5');
  blur();
  await wait();
  expect(sent).toEqual([5]);
  expect(onChangeQty).toHaveBeenCalledWith(item, 5, 3);
  expect(rsAdd).toHaveBeenCalledTimes(1);
});

test('a typed quantity is discarded if the quantity in the cart changes in the meantime', async () => {
  const {sent, dispatch} = show({}, {qty: 3});
  type('8');
  const status = {...availableItem, cart_item: {id: 5, qty: 4}};
  // The 4 from the server replaces the typed 8, so the blur that follows has nothing left to send.
  dispatch(itemStatusActions.itemStatusSuccess({items: [status]}, 'list'));
  expect(getQtyText()).toBe('4');
  blur();
  await wait();
  expect(sent).toEqual([]);
});

test('a typed quantity is discarded if the item is removed from the cart in the meantime', async () => {
  const {sent, dispatch} = show({}, {qty: 3});
  type('8');
  dispatch(cartActions.cartRemoveItemRequest({item}));
  await wait();
  expect(sent).toEqual([0]);
});

test('digits that the user types right after a press on plus stay', async () => {
  const {sent} = show({}, {qty: 3});
  press('plusButton');
  // On phones, the field may keep the focus during the press, so there is no focus event.
  fireEvent.changeText(screen.getByTestId('stepper'), '17');
  await wait();
  // The press sends 4. The 17 stays in the field but isn't sent, because the field hasn't lost the
  // focus.
  expect([sent, getQtyText()]).toEqual([[4], '17']);
});

test('if the quantity in the focused field changes before the user types, it is selected again', async () => {
  const setSelection = jest.fn();
  // Makes the fields report that they have the focus, and records the selections that the
  // component sets.
  Object.assign(TextInput.prototype, {isFocused: () => true, setSelection});
  show({}, {qty: 10, isRejected: true});
  press('plusButton');
  // Forgets the selection made when the press raised the quantity to 11. The call expected below
  // then comes from the rejection, which restores 10, and the range from 0 to 2 covers both of its
  // digits.
  setSelection.mockClear();
  await wait();
  expect(getQtyText()).toBe('10');
  expect(setSelection).toHaveBeenCalledWith(0, 2);
});

test('submitting a typed zero removes the item from the cart', async () => {
  const {sent} = show({}, {qty: 3});
  type('0');
  // There is no blur here, so submitting alone has to send the zero.
  fireEvent(screen.getByTestId('stepper'), 'submitEditing');
  await wait();
  expect(sent).toEqual([0]);
});

test('with `switchToAnalog`, the button links to similar items until the delivery date of the item has loaded', () => {
  const {dispatch} = show({switchToAnalog: true});
  expect(screen.getByText('Аналоги')).toBeTruthy();
  // This request is for another item. Repeating it after the date of item 1 has arrived must not
  // bring the link to similar items back.
  const load = catalogActions.itemsDeliveryRequest({itemsId: [2]});
  dispatch(load);
  dispatch(catalogActions.itemsDeliverySuccess([{id: 1, deliveryDate: 'Завтра'}], 'list'));
  dispatch(load);
  expect(screen.getByText('Завтра')).toBeTruthy();
});

test('selecting a gift calls `onUpdateItemInCart` instead of changing the cart', () => {
  const onUpdateItemInCart = jest.fn();
  const gift = {...item, is_gift: true};
  const {store} = show({item: gift, isGift: true, onUpdateItemInCart});
  fireEvent.press(screen.getByText('Выбрать'));
  expect(onUpdateItemInCart).toHaveBeenCalledWith(gift, 1);
  // The store holds no pending change, so the gift bypasses the usual way to the cart.
  expect(store.getState().itemStatus.pendingChanges).toEqual(Constants.object);
});

test('the cart button shows the quantity from the cart until the status of the item has loaded', () => {
  const {dispatch} = show({}, {isStatusLoaded: false});
  // The mocked server has no cart quantity for this item, so the 4 can only come from this cart
  // row.
  const row = {...item, qty: 4, is_calculated_cart: true};
  dispatch(cartActions.cartSuccess({data: {itemList: [row]}}));
  expect(getQtyText()).toBe('4');
});
