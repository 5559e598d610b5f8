import type {Api} from 'App/api/Api';
import type {CartItem} from 'App/api/records/cart';
import type {OrderRecord} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {MutableConstants} from 'App/config/MutableConstants';
import {cartActions} from 'App/store/cart';
import {itemStatusActions, selectCartQty} from 'App/store/itemStatus';
import {locationActions} from 'App/store/location';
import {deliveryActions} from 'App/store/order/delivery';
import {selectDeliveryTypesRequest} from 'App/store/order/deliveryChoices';
import {orderDraftActions, orderSelector, selectOrderDraft} from 'App/store/order/draft';
import {getOrderToPlace, placingActions, selectIsPlacing} from 'App/store/order/placing';
import {summaryActions} from 'App/store/order/summary';
import {selectOrder} from 'App/store/order/wholeOrder';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {itemStatusBindings} from 'App/workers/item/itemStatus';
import {answer, startTestStore} from 'App/workers/testStore';
import {orderBindings} from './orderBindings';

const LOST = {ok: false, problem: 'TIMEOUT_ERROR'};
const BROKEN = {ok: false, status: 504, problem: 'SERVER_ERROR'};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
const wait = () => jest.advanceTimersByTimeAsync(10000);

const start = async (api: object, ...others: Parameters<typeof startTestStore>[1][]) => {
  const {store, types} = startTestStore(api as Partial<Api>, ...orderBindings, ...others);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(userActions.userSuccess({id: 7, person_type: 1}));
  store.dispatch(
    orderDraftActions.createOrderData({
      type: 'guest-order',
      contact_name: 'Анна',
      legalEntity: {inn: '1'},
      person_type: 1,
    }),
  );
  const onSuccess = jest.fn();
  const onFailure = jest.fn();
  const press = () => {
    const order = getOrderToPlace(selectOrder(store.getState()));
    store.dispatch(placingActions.createOrderRequest({order, onSuccess, onFailure}));
  };
  return {store, types, press, onSuccess, onFailure};
};

test('one order comes of however many presses', async () => {
  const createOrder = answer({id: 5, total: 900, items_count: 2});
  const {store, press, types, onSuccess} = await start({createOrder});
  store.dispatch(orderDraftActions.updateOrderData({paymentTypeId: 21, postPaymentId: 27}));
  press();
  press();
  await wait();
  expect(createOrder.mock.calls).toEqual([
    // Payment after receipt is a way to pay of its own.
    [expect.objectContaining({type: 'user-order', contact_name: 'Анна', paymentTypeId: 27})],
  ]);
  // A private person has no company.
  expect(createOrder.mock.calls[0]?.[0]).not.toHaveProperty('legalEntity');
  expect(onSuccess).toHaveBeenCalledWith(expect.objectContaining({id: 5, contact_name: 'Анна'}));
  expect(types()).toContain('CART_REQUEST');
  expect(selectIsPlacing(store.getState())).toBe(false);
});

test.each([
  {type: 'address', isSent: true},
  {type: undefined, isSent: true},
  // The address was typed before the buyer chose a point.
  {type: undefined, pickup_point_id: 410, isSent: false},
  {type: 'pickup', isSent: false},
])(
  'an order by a service of type $type has an address: $isSent',
  async ({type, pickup_point_id, isSent}) => {
    const items = [{id: 1, items: {_39: {id: 39, type}}}];
    const createOrder = answer({id: 5});
    const {store, press} = await start({createOrder, getDeliveryTypes: answer({items})});
    store.dispatch(
      deliveryActions.deliveryTypesRequest(selectDeliveryTypesRequest(store.getState())),
    );
    await wait();
    const userDeliveryAddress = {street: 'Мира', house_num: '12'};
    const delivery = {deliveryTypeId: 39, pickup_point_id, userDeliveryAddress};
    store.dispatch(orderDraftActions.updateOrderData(delivery));
    press();
    await wait();
    const sent = Object.keys(createOrder.mock.calls[0]?.[0] ?? {});
    expect(sent.includes('userDeliveryAddress')).toBe(isSent);
  },
);

test.each<{order: OrderRecord; field: string; value?: unknown}>([
  {order: {}, field: 'settlementId', value: 27},
  // An organiser's, for the participants of her purchase.
  {order: {jp_requests: '7'}, field: 'jp_purchase_id', value: 8},
  // The code was sent to another phone.
  {order: {contact_phone: '79120000002'}, field: 'pin_code'},
])('an order is checked and placed with the $field $value', async ({order, field, value}) => {
  const api = {validateOrder: answer({}), createOrder: answer({id: 5})};
  const {store, press} = await start(api);
  store.dispatch(userActions.userSuccess({id: 7, active_jp_purchase: {id: 8}}));
  store.dispatch(locationActions.setCitySuccess({id: 27}));
  const before = {contact_phone: '79120000001', pin_code: '1234'};
  store.dispatch(orderDraftActions.updateOrderData(before));
  store.dispatch(orderDraftActions.updateOrderData(order));
  store.dispatch(orderDraftActions.validateOrderRequest());
  press();
  await wait();
  const sent = [api.validateOrder, api.createOrder].map(({mock}) => mock.calls[0]?.[0]);
  expect(sent.map(record => (record as Record<string, unknown>)[field])).toEqual([value, value]);
});

test('that a phone gets no code says nothing of the next one', async () => {
  const {store} = await start({getPinCode: answer({code: 403})});
  const ask = (phone: string) => {
    store.dispatch(orderDraftActions.updateOrderData({contact_phone: phone}));
    store.dispatch(placingActions.pinCodeRequest({phone}));
  };
  ask('79120000001');
  store.dispatch(orderDraftActions.updateOrderData({contact_phone: '79120000002'}));
  await wait();
  expect(orderSelector(store.getState()).pin_code).toBeUndefined();
  ask('79120000003');
  await wait();
  expect(orderSelector(store.getState()).pin_code).toBe(Constants.pinCode.decline);
});

test('cards of goods learn that those in the cart were ordered', async () => {
  const getItemStatus = answer({items: [{id: 1, cart_item: null}]});
  const createOrder = answer({id: 5});
  const {store, press} = await start({createOrder, getItemStatus}, ...itemStatusBindings);
  const statuses = [{id: 1, cart_item: {id: 9, qty: 2}}, {id: 2}];
  store.dispatch(itemStatusActions.itemStatusSuccess({items: statuses}, 'Category-1'));
  MutableConstants.screens.cart = 'Cart-1';
  press();
  await wait();
  expect(getItemStatus.mock.calls).toEqual([[[1], undefined]]);
  expect(selectCartQty(store.getState(), 1)).toBe(0);
});

const CARD = Constants.paymentTypes.instantCard;
const BEFORE = {id: 4, total: 900};
const MISSED = {id: 5, total: 900};
const ordered = [
  {id: 1, is_calculated_cart: true},
  {id: 2, is_calculated_cart: true},
] as CartItem[];

test.each<{
  case: string;
  /** What lies in the cart when the app looks. Goods 1 and 2 were ordered. */
  inCart: number[];
  /** The newest order by then. */
  newest?: object;
  id?: number;
  response?: object;
  says?: RegExp;
  order?: OrderRecord;
  isGuest?: boolean;
  /** The checkout asks whether it is paid. */
  isAsked?: boolean;
}>([
  {
    case: 'exists when it is new among the orders',
    inCart: [],
    newest: MISSED,
    id: 5,
    isAsked: true,
  },
  {
    case: 'needs no money yet when it is paid upon receipt',
    inCart: [],
    newest: MISSED,
    order: {paymentTypeId: Constants.paymentTypes.cash},
    id: 5,
  },
  {
    case: 'may be known from a letter to a guest',
    inCart: [],
    isGuest: true,
    says: /письма или SMS/,
  },
  {
    case: 'exists, too, when a server on the way gave up and its goods lie in the cart anew',
    inCart: [1, 2],
    newest: MISSED,
    id: 5,
    response: BROKEN,
    isAsked: true,
  },
  {case: 'does not exist while its goods are there', inCart: [1, 2], says: /не оформлен/},
  {case: 'may exist when one of them has gone', inCart: [2], says: /неизвестно/},
  {case: 'is no older one, though its goods have gone', inCart: [3], says: /неизвестно/},
  {
    case: 'is the one that the cart was added to',
    inCart: [3],
    order: {re_ordering_id: 3},
    id: 3,
    isAsked: true,
  },
  {
    case: 'has not joined another one while its goods are there',
    inCart: [1, 2],
    order: {re_ordering_id: 3},
    says: /не оформлен/,
  },
  {
    case: "is found when it is for a purchase's participants",
    inCart: [],
    newest: MISSED,
    order: {jp_requests: '7'},
    id: 5,
    isAsked: true,
  },
  {
    case: "is unknown when it isn't found",
    inCart: [1, 2],
    order: {jp_requests: '7'},
    says: /неизвестно/,
  },
])('an order whose answer was lost $case', async props => {
  const {inCart, newest = BEFORE, id, response = LOST, says, order, isGuest, isAsked} = props;
  const createOrder = jest.fn(async () => response);
  const getOrderWithSelectedItem = answer({items: [newest, BEFORE]});
  getOrderWithSelectedItem.mockResolvedValueOnce({ok: true, status: 200, data: {items: [BEFORE]}});
  const {store, press, onSuccess, onFailure} = await start({
    createOrder,
    getOrderWithSelectedItem,
    getItemStatus: jest.fn(async (ids: number[]) => ({
      ok: true,
      status: 200,
      data: {
        items: ids.map(item => ({id: item, cart_item: inCart.includes(item) ? {qty: 1} : null})),
      },
    })),
  });
  if (isGuest) {
    store.dispatch(userActions.logoutSuccess());
  }
  store.dispatch(summaryActions.orderInfoRequest({question: 'sum'}));
  store.dispatch(summaryActions.orderInfoSuccess({info: {}, items: ordered}));
  store.dispatch(cartActions.cartSuccess({data: {itemList: ordered}}));
  store.dispatch(orderDraftActions.updateOrderData({paymentTypeId: CARD, ...order}));
  press();
  await wait();
  expect(onSuccess.mock.calls.flat()[0]?.id).toBe(id);
  expect(onFailure.mock.calls.flat()[0]?.error ?? '').toMatch(says ?? /^$/);
  expect(store.getState().order.progress).toBe(isAsked ? 'paying' : undefined);
  expect(createOrder).toHaveBeenCalledTimes(1);
});

test('a refusal keeps the draft and says what is wrong with it', async () => {
  const data = [{field: 'userDeliveryAddress[street]', message: 'Нет такой улицы'}];
  const createOrder = jest.fn(async () => ({ok: false, status: 422, data}));
  const {store, press, onFailure} = await start({createOrder});
  press();
  await wait();
  expect(onFailure).toHaveBeenCalledTimes(1);
  const {values, errors} = selectOrderDraft(store.getState());
  expect(values.contact_name).toBe('Анна');
  expect(errors).toEqual({'userDeliveryAddress.street': 'Нет такой улицы'});
});

const ONCE = {
  comment: 'Позвоните',
  isSpendingBonuses: true,
  card_data: {card: 'mir'},
  shipments: {variant: 1},
};

test.each([
  {what: 'the buyer, but nothing of an order that was placed', isPlaced: true, kept: {}},
  {what: 'all that was chosen before a look into the cart', isPlaced: false, kept: ONCE},
])('a new checkout knows $what', async ({isPlaced, kept}) => {
  const {store} = await start({});
  store.dispatch(
    orderDraftActions.updateOrderData({
      ...ONCE,
      deliveryTypeId: 3,
      addressManager: 'Хутор Дальний',
      pin_code: 'decline',
      jp_purchase_id: 8,
    }),
  );
  store.dispatch(orderDraftActions.setRemoteOrder());
  store.dispatch(orderDraftActions.updateOrderData({deliveryTypeId: 3}));
  if (isPlaced) {
    store.dispatch(placingActions.createOrderSuccess({id: 5}));
  }
  store.dispatch(orderDraftActions.createOrderData({}));
  expect(orderSelector(store.getState())).toEqual({
    contact_name: 'Анна',
    legalEntity: {inn: '1', ownership_type_id: 0},
    person_type: 1,
    deliveryTypeId: 3,
    addressManager: 'Хутор Дальний',
    ...kept,
  });
});

test('a promo code taken back and typed anew at once stays', async () => {
  const calls: string[] = [];
  const log = (name: string) =>
    jest.fn(async () => {
      await new Promise(resolve => setTimeout(resolve, name === 'delete' ? 500 : 0));
      calls.push(name);
      return {ok: true, status: 200, data: {promo_code: 'НОВЫЙ'}};
    });
  const {store} = await start({validatePromoCode: log('validate'), deletePromoCode: log('delete')});
  store.dispatch(orderDraftActions.deletePromoCode());
  store.dispatch(orderDraftActions.validatePromoCodeRequest({promoCode: 'НОВЫЙ'}));
  await wait();
  expect(calls).toEqual(['delete', 'validate']);
  expect(orderSelector(store.getState()).promo_code).toBe('НОВЫЙ');
});
