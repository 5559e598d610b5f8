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
import {
  getOrderToPlace,
  placingActions,
  selectIsPlacing,
  selectPlacedOrder,
} from 'App/store/order/placing';
import {summaryActions} from 'App/store/order/summary';
import {selectOrder} from 'App/store/order/wholeOrder';
import {stuffActions} from 'App/store/stuff';
import {selectUser, userActions} from 'App/store/user';
import {itemStatusBindings} from 'App/workers/item/itemStatus';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import AsyncStorage from '@react-native-async-storage/async-storage';
import {Alert} from 'react-native';
import {orderBindings} from './orderBindings';

const LOST = {ok: false, problem: 'TIMEOUT_ERROR'};
const BROKEN = {ok: false, status: 504, problem: 'SERVER_ERROR'};

const alert = jest.spyOn(Alert, 'alert').mockImplementation();
beforeEach(async () => {
  alert.mockClear();
  jest.useFakeTimers();
  await AsyncStorage.clear();
});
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

test('several presses of the order button place only one order', async () => {
  const createOrder = mockSuccess({id: 5, total: 900, items_count: 2});
  const {store, press, types, onSuccess} = await start({createOrder});
  store.dispatch(orderDraftActions.updateOrderData({paymentTypeId: 21, postPaymentId: 27}));
  press();
  press();
  await wait();
  expect(createOrder.mock.calls).toEqual([
    // Payment after receipt has its own payment method id.
    [expect.objectContaining({type: 'user-order', contact_name: 'Анна', paymentTypeId: 27})],
  ]);
  // A private person has no legal entity.
  expect(createOrder.mock.calls[0]?.[0]).not.toHaveProperty('legalEntity');
  expect(onSuccess).toHaveBeenCalledWith(expect.objectContaining({id: 5, contact_name: 'Анна'}));
  expect(types()).toContain('CART_REQUEST');
  expect(selectIsPlacing(store.getState())).toBe(false);
});

test.each([
  {title: 'an order with courier delivery contains the address', type: 'address', isSent: true},
  {
    title: 'an order contains the address if the type of its delivery service is unknown',
    type: undefined,
    isSent: true,
  },
  // The user entered an address before choosing a pickup point.
  {
    title:
      'an order to a pickup point contains no address, even if the type of its delivery service is unknown',
    type: undefined,
    pickup_point_id: 410,
    isSent: false,
  },
  {title: 'an order with a pickup service contains no address', type: 'pickup', isSent: false},
])('$title', async ({type, pickup_point_id, isSent}) => {
  const items = [{id: 1, items: {_39: {id: 39, type}}}];
  const createOrder = mockSuccess({id: 5});
  const {store, press} = await start({createOrder, getDeliveryTypes: mockSuccess({items})});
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
});

test.each<{title: string; order: OrderRecord; field: string; value?: unknown}>([
  {
    title: 'an order is validated and placed for the selected city',
    order: {},
    field: 'settlementId',
    value: 27,
  },
  {
    title: 'an order for participants is validated and placed with the id of the joint purchase',
    order: {jp_requests: '7'},
    field: 'jp_purchase_id',
    value: 8,
  },
  {
    title:
      'if the phone number changes, the order is validated and placed without the old confirmation code',
    order: {contact_phone: '79120000002'},
    field: 'pin_code',
  },
])('$title', async ({order, field, value}) => {
  const api = {validateOrder: mockSuccess({}), createOrder: mockSuccess({id: 5})};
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

test('if the server sends no codes to a phone number, the order is confirmed by call, unless the user changes the number', async () => {
  const {store} = await start({getPinCode: mockSuccess({code: 403})});
  const requestCode = (phone: string) => {
    store.dispatch(orderDraftActions.updateOrderData({contact_phone: phone}));
    store.dispatch(placingActions.pinCodeRequest({phone}));
  };
  requestCode('79120000001');
  store.dispatch(orderDraftActions.updateOrderData({contact_phone: '79120000002'}));
  await wait();
  // The response was for the previous number.
  expect(orderSelector(store.getState()).pin_code).toBeUndefined();
  requestCode('79120000003');
  await wait();
  expect(orderSelector(store.getState()).pin_code).toBe(Constants.pinCode.decline);
});

test('after an order, item cards no longer show the items as being in the cart', async () => {
  const getItemStatus = mockSuccess({items: [{id: 1, cart_item: null}]});
  const createOrder = mockSuccess({id: 5});
  const {store, press} = await start({createOrder, getItemStatus}, ...itemStatusBindings);
  const statuses = [{id: 1, cart_item: {id: 9, qty: 2}}, {id: 2}];
  store.dispatch(itemStatusActions.itemStatusSuccess({items: statuses}, 'Category-1'));
  MutableConstants.screens.cart = 'Cart-1';
  press();
  await wait();
  expect(getItemStatus.mock.calls).toEqual([[[1], undefined]]);
  expect(selectCartQty(store.getState(), 1)).toBe(0);
});

const {instantCard: CARD, cash: CASH} = Constants.paymentTypes;

/**
 * Data on the mock server: ids of the items in the cart, of the paid orders and of the active
 * orders.
 */
type Shop = {
  inCart: number[];
  successful: number[];
  /** Undefined if the session has ended, because the server then returns a guest's profile. */
  active?: number[];
};
const BEFORE: Shop = {inCart: [1, 2], successful: [3], active: [4, 3]};
/** The new order 5 is active, but it is missing in `successful` until it is paid. */
const PLACED: Shop = {inCart: [], successful: [3], active: [5, 4, 3]};

const startShop = async (place: (shop: Shop) => object, isGuest?: boolean) => {
  const shop = {...BEFORE};
  const createOrder = jest.fn(async () => place(shop));
  const ordered = BEFORE.inCart.map(id => ({id, is_calculated_cart: true})) as CartItem[];
  const {store, ...others} = await start({
    createOrder,
    getOrderWithSelectedItem: () =>
      mockSuccess({items: shop.successful.map(id => ({id, total: 900, items_count: 2}))})(),
    getUserProfileData: () =>
      mockSuccess([
        {component: shop.active ? 'Person' : 'EmptyData', props: {id: 'PersonalData'}},
        {
          component: 'ActualOrderList',
          items: shop.active?.map(id => ({id, delivery_info: 'Ждёт оплаты', need_pay: true})),
        },
      ])(),
    getItemStatus: (ids: number[]) =>
      mockSuccess({
        items: ids.map(id => ({id, cart_item: shop.inCart.includes(id) ? {qty: 1} : null})),
      })(),
  });
  if (isGuest) {
    store.dispatch(userActions.logoutSuccess());
  }
  const showSummary = (items: CartItem[]) => {
    store.dispatch(summaryActions.orderInfoRequest({queryKey: 'sum'}));
    store.dispatch(summaryActions.orderInfoSuccess({info: {}, items}));
  };
  showSummary(ordered);
  store.dispatch(cartActions.cartSuccess({data: {itemList: ordered}}));
  return {shop, store, createOrder, showSummary, ...others};
};

type Lost = {
  case: string;
  /** Changes that the order has made on the server. */
  shop?: Partial<Shop>;
  order?: OrderRecord;
  isGuest?: boolean;
  response?: object;
  id?: number;
  /** Whether the user is taken to the payment screen. */
  isToPay?: boolean;
  says?: RegExp;
};

test.each<Lost>([
  {
    case: 'the order is found in the list of orders',
    shop: {successful: [5, 3]},
    id: 5,
    isToPay: true,
  },
  {case: 'the order is found in the list of active orders', shop: PLACED, id: 5, isToPay: true},
  {
    case: 'the order is found, and needs no payment yet if it is paid on receipt',
    shop: PLACED,
    order: {paymentTypeId: CASH},
    id: 5,
  },
  {
    case: 'a guest is asked to look for an email or SMS',
    shop: PLACED,
    isGuest: true,
    says: /письма или СМС/,
  },
  {
    case: 'the order is found even if its items are in the cart again',
    shop: {...PLACED, inCart: [1, 2]},
    response: BROKEN,
    id: 5,
    isToPay: true,
  },
  {
    case: 'the order is found even if the browser has repeated the request',
    shop: PLACED,
    response: {ok: false, status: 422, data: [{field: 'cart', message: 'Пусто'}]},
    id: 5,
    isToPay: true,
  },
  {
    case: 'the user is told that there is no order if its items are still in the cart',
    says: /не оформлен/,
  },
  {
    case: 'the user is told that the order may exist if an item has left the cart',
    shop: {inCart: [2]},
    says: /неизвестно/,
  },
  {
    case: "older orders that a list has omitted before aren't mistaken for the new one",
    shop: {inCart: [], successful: [4, 3, 2], active: [3, 1]},
    says: /неизвестно/,
  },
  {
    case: 'items that were added to an earlier order are found in that order',
    shop: {inCart: [6]},
    order: {re_ordering_id: 3},
    id: 3,
  },
  {
    case: 'adding items to an earlier order counts as failed if the items are still in the cart',
    order: {re_ordering_id: 3},
    says: /не оформлен/,
  },
  {
    case: 'an order for a joint purchase is found',
    shop: PLACED,
    order: {paymentTypeId: CARD, jp_requests: '7'},
    id: 5,
    isToPay: true,
  },
  {
    case: "the user is told that a joint purchase order may exist if it isn't found",
    order: {jp_requests: '7'},
    says: /неизвестно/,
  },
])('if the response to an order is lost, $case', async props => {
  const {shop: now, id, response = LOST, says, order = {paymentTypeId: CARD}, isGuest} = props;
  const {store, createOrder, types, press, onSuccess, onFailure} = await startShop(shop => {
    Object.assign(shop, now);
    return response;
  }, isGuest);
  store.dispatch(orderDraftActions.updateOrderData(order));
  press();
  await wait();
  expect(onSuccess.mock.calls.flat()[0]?.id).toBe(id);
  expect(onFailure.mock.calls.flat()[0]?.error ?? '').toMatch(says ?? /^$/);
  expect(!!selectPlacedOrder(store.getState())?.payment_form_data).toBe(!!props.isToPay);
  expect(createOrder).toHaveBeenCalledTimes(1);
  // The cart always reloads, because the items may have left it even if no order was found.
  expect(types()).toContain('CART_REQUEST');
});

const refuse = (field: string) => ({ok: false, status: 422, data: [{field, message: 'Нет'}]});

test.each([
  {
    case: 'the first order is found if the server has placed it late',
    response: refuse('cart'),
    pays: CARD,
  },
  {
    case: 'the first order is found even if the second response is lost, too',
    response: LOST,
    pays: CARD,
  },
  {
    case: "the second order isn't mistaken for the first one",
    wasFirstDropped: true,
    response: LOST,
    pays: CASH,
  },
  {
    case: 'a guest is told that the first order may exist',
    isGuest: true,
    response: refuse('cart'),
    says: {error: expect.stringContaining('неизвестно')},
  },
  {
    case: 'the rejection of an order with other items is shown',
    response: refuse('cart'),
    goods: [6],
    says: {cart: 'Нет'},
  },
  {
    case: 'the rejection of an order with some of the same items is shown',
    wasFirstDropped: true,
    response: refuse('subtotal'),
    goods: [1],
    says: {subtotal: 'Нет'},
  },
  {
    case: 'a rejection for another reason is shown',
    response: refuse('contact_name'),
    says: {contact_name: 'Нет'},
  },
])('if the user orders again after a lost response, $case', async row => {
  const {response, goods = [], pays, says, isGuest, wasFirstDropped} = row;
  const replies = [LOST, response];
  const {shop, store, press, showSummary, onFailure} = await startShop(now => {
    const isSecondPress = replies.length === 1;
    if (isSecondPress && response === LOST) {
      // The server places the second order, although its response is lost, too.
      Object.assign(now, PLACED);
    }
    return replies.shift() ?? {};
  }, isGuest);
  store.dispatch(orderDraftActions.updateOrderData({paymentTypeId: CARD}));
  press();
  await wait();
  expect(onFailure.mock.lastCall?.[0].error).toMatch(/не оформлен/);

  // The server has finished the first order late, or has dropped it.
  Object.assign(shop, wasFirstDropped ? {inCart: goods} : PLACED);
  showSummary(goods.map(item => ({id: item}) as CartItem));
  // The user has chosen another payment method.
  store.dispatch(orderDraftActions.updateOrderData({paymentTypeId: CASH}));
  press();
  await wait();
  const placed = selectPlacedOrder(store.getState());
  expect(placed && [placed.id, placed.paymentTypeId]).toEqual(pays && [5, pays]);
  // If the first order is found, it has the old payment method. The user is then told that their
  // change is missing.
  const alerts = alert.mock.calls.map(([title]) => title);
  expect(alerts.includes('Заказ оформлен без последних изменений')).toBe(pays === CARD);
  if (says) {
    expect(onFailure.mock.lastCall?.[0]).toEqual(says);
  }
});

test.each([
  {result: 'the user is told that it was placed', shop: PLACED, says: /оформлен.*5. Осталось/},
  {
    result: 'the user is told that it was placed, even if the session had ended',
    isOut: true,
    shop: PLACED,
    says: /оформлен.*5/,
  },
  {result: "the user is told that it wasn't placed", shop: BEFORE, says: /не оформлен/},
  {result: 'the user is told that it may exist', shop: {inCart: []}, says: /неизвестно/},
  {result: 'another user is told nothing', shop: PLACED, userId: 8, says: /^$/},
])('if the app closed while placing an order, $result', async row => {
  const lastRun = await startShop(() => new Promise(() => undefined));
  lastRun.store.dispatch(orderDraftActions.updateOrderData({paymentTypeId: CARD}));
  lastRun.press();
  await wait();
  if (row.isOut) {
    lastRun.store.dispatch(userActions.sessionLost());
    await wait();
  }
  const {store, shop, createOrder} = await startShop(() => ({}));
  Object.assign(shop, row.shop);
  if (row.userId) {
    store.dispatch(userActions.userSuccess({id: row.userId}));
  }
  // The order that the user fills in now is a new one and must not change.
  store.dispatch(orderDraftActions.createOrderData({type: 'user-order'}));
  store.dispatch(orderDraftActions.updateOrderData({comment: 'Домофон 5'}));
  const draft = selectOrderDraft(store.getState());
  await wait();
  expect(alert.mock.calls.flat().slice(0, 2).join(' ')).toMatch(row.says);
  expect(selectOrderDraft(store.getState())).toEqual(draft);
  expect(selectPlacedOrder(store.getState())).toBeUndefined();
  expect(selectIsPlacing(store.getState())).toBe(false);
  expect(createOrder).not.toHaveBeenCalled();

  // The user sees the result only once.
  alert.mockClear();
  if (!row.userId) {
    await startShop(() => ({}));
    await wait();
    expect(alert).not.toHaveBeenCalled();
  }
});

test.each([
  {guestOrder: 'was placed', takes: 0},
  {guestOrder: 'is still pending', takes: 5000},
])(
  'after a lost session, the next sign-in shows the result of a pending order, even if a guest order $guestOrder',
  async ({takes}) => {
    const respondLate = () =>
      new Promise(resolve => setTimeout(() => resolve({ok: true, data: {id: 6}}), takes));
    const replies = [() => new Promise(() => undefined), respondLate];
    const {store, shop, press} = await startShop(() => replies.shift()?.() ?? {});
    press();
    await wait();
    Object.assign(shop, PLACED);
    store.dispatch(userActions.sessionLost());
    press();
    await jest.advanceTimersByTimeAsync(1000);
    store.dispatch(userActions.userSuccess({id: 7}));
    await wait();
    await wait();
    const alerts = alert.mock.calls.map(([title, text]) => `${title} ${text}`);
    expect(alerts).toEqual([/оформлен.*6/, /оформлен.*5/].map(text => expect.stringMatching(text)));
  },
);

test('a guest who signs up during the checkout is told about their order only once', async () => {
  const {store, press} = await startShop(async shop => {
    await new Promise(resolve => setTimeout(resolve, 1000));
    Object.assign(shop, PLACED);
    return {ok: true, data: {id: 5}};
  }, true);
  store.dispatch(userActions.signUpSuccess({id: 7}));
  press();
  await wait();
  expect(alert.mock.calls.map(([, text]) => text)).toEqual(['Номер заказа: 5']);
});

test.each([
  {
    order: 'the open checkout shows the pending order if the server has placed it',
    after: PLACED,
    id: 5,
    says: /оформлен.*5/,
  },
  {
    order: "an older order isn't mistaken for the new one, which wasn't placed",
    before: {active: undefined},
    after: BEFORE,
    says: /не оформлен/,
  },
])('after a lost session and a new sign-in, $order', async row => {
  const {store, shop, press} = await startShop(() => new Promise(() => undefined));
  Object.assign(shop, row.before);
  store.dispatch(placingActions.orderPressed({}));
  press();
  await wait();
  store.dispatch(userActions.sessionLost(7));
  Object.assign(shop, row.after);
  store.dispatch(userActions.userSuccess({id: 7}));
  await wait();
  expect(alert.mock.calls.flat().slice(0, 2).join(' ')).toMatch(row.says);
  expect(selectPlacedOrder(store.getState())?.id).toBe(row.id);
});

test.each([
  {what: 'no warning appears if the user has changed nothing', pays: CARD, isTold: false},
  {what: 'a warning says that it lacks the new payment method', pays: CASH, isTold: true},
])('after a restart, a second attempt to order finds the first order, and $what', async row => {
  const lastRun = await startShop(() => new Promise(() => undefined));
  lastRun.store.dispatch(orderDraftActions.updateOrderData({paymentTypeId: CARD}));
  lastRun.press();
  await wait();
  const {store, shop, press} = await startShop(() => refuse('cart'));
  await wait();
  // The server has finished the order late.
  Object.assign(shop, PLACED);
  store.dispatch(orderDraftActions.updateOrderData({paymentTypeId: row.pays}));
  press();
  await wait();
  expect(selectPlacedOrder(store.getState())?.id).toBe(5);
  const alerts = alert.mock.calls.map(([title]) => title);
  expect(alerts.includes('Заказ оформлен без последних изменений')).toBe(row.isTold);
});

test('if the server rejects an order, the entered data stays, and the invalid field gets the error message', async () => {
  const data = [{field: 'userDeliveryAddress[street]', message: 'Нет такой улицы'}];
  const createOrder = jest.fn(async () => ({ok: false, status: 422, data}));
  const {store, types, press, onFailure} = await start({createOrder});
  press();
  await wait();
  expect(onFailure).toHaveBeenCalledTimes(1);
  expect(types()).not.toContain('CART_REQUEST');
  const {values, errors} = selectOrderDraft(store.getState());
  expect(values.contact_name).toBe('Анна');
  expect(errors).toEqual({'userDeliveryAddress.street': 'Нет такой улицы'});
});

test.each([
  {
    title: 'after an order as a private person, the user counts as a private person',
    order: {deliveryTypeId: 3},
    next: 1,
  },
  {
    title:
      'after an order to an organiser, a company still counts as a company, although such orders are for private persons',
    order: {jp_purchase_id: 8},
    next: 2,
  },
])('$title', async ({order, next}) => {
  const {store, press} = await start({createOrder: mockSuccess({id: 5})});
  store.dispatch(userActions.userSuccess({id: 7, person_type: 2}));
  store.dispatch(orderDraftActions.updateOrderData(order));
  press();
  await wait();
  expect(selectPlacedOrder(store.getState())?.person_type).toBe(1);
  expect(selectUser(store.getState())?.person_type).toBe(next);
});

const ONCE = {
  comment: 'Позвоните',
  isSpendingBonuses: true,
  card_data: {card: 'mir'},
  shipments: {variant: 1},
};

test.each([
  {
    title:
      'after a placed order, the next checkout keeps only the recipient and the delivery method',
    isPlaced: true,
    kept: {},
  },
  {title: 'after a visit to the cart, the checkout keeps all choices', isPlaced: false, kept: ONCE},
])('$title', async ({isPlaced, kept}) => {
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

test('if the user removes a promo code and immediately enters a new one, the new code applies', async () => {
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
