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

test('one order comes of however many presses', async () => {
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
  {type: 'address', isSent: true},
  {type: undefined, isSent: true},
  // The user entered an address before choosing a pickup point.
  {type: undefined, pickup_point_id: 410, isSent: false},
  {type: 'pickup', isSent: false},
])(
  'an order by a service of type $type has an address: $isSent',
  async ({type, pickup_point_id, isSent}) => {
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
  },
);

test.each<{order: OrderRecord; field: string; value?: unknown}>([
  {order: {}, field: 'settlementId', value: 27},
  // An organiser orders for the participants of her joint purchase.
  {order: {jp_requests: '7'}, field: 'jp_purchase_id', value: 8},
  // The code was sent to another phone number.
  {order: {contact_phone: '79120000002'}, field: 'pin_code'},
])('an order is checked and placed with the $field $value', async ({order, field, value}) => {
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

test('that a phone gets no code says nothing of the next one', async () => {
  const {store} = await start({getPinCode: mockSuccess({code: 403})});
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

/** Data on the mock server: ids of the items in the cart, of the paid orders and of the active orders. */
type Shop = {
  inCart: number[];
  successful: number[];
  /** Undefined if the session has ended, because the server then returns a guest's profile. */
  underWay?: number[];
};
const BEFORE: Shop = {inCart: [1, 2], successful: [3], underWay: [4, 3]};
/** The new order 5 is active, but it is missing in `successful` until it is paid. */
const PLACED: Shop = {inCart: [], successful: [3], underWay: [5, 4, 3]};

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
        {component: shop.underWay ? 'Person' : 'EmptyData', props: {id: 'PersonalData'}},
        {
          component: 'ActualOrderList',
          items: shop.underWay?.map(id => ({id, delivery_info: 'Ждёт оплаты', need_pay: true})),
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
  /** What the order has changed on the server. */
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
    case: 'exists when it is new among the successful',
    shop: {successful: [5, 3]},
    id: 5,
    isToPay: true,
  },
  {case: 'exists when it is new among those under way', shop: PLACED, id: 5, isToPay: true},
  {
    case: 'needs no money yet when it is paid upon receipt',
    shop: PLACED,
    order: {paymentTypeId: CASH},
    id: 5,
  },
  {
    case: 'may be known from a letter to a guest',
    shop: PLACED,
    isGuest: true,
    says: /письма или СМС/,
  },
  {
    case: 'exists, too, when a server on the way gave up and its goods lie in the cart anew',
    shop: {...PLACED, inCart: [1, 2]},
    response: BROKEN,
    id: 5,
    isToPay: true,
  },
  {
    case: 'exists, too, when the browser has sent it again to an empty cart',
    shop: PLACED,
    response: {ok: false, status: 422, data: [{field: 'cart', message: 'Пусто'}]},
    id: 5,
    isToPay: true,
  },
  {case: 'does not exist while its goods are there', says: /не оформлен/},
  {case: 'may exist when one of them has gone', shop: {inCart: [2]}, says: /неизвестно/},
  {
    case: 'is none that was paid meanwhile, or that the list has left out until now',
    shop: {inCart: [], successful: [4, 3, 2], underWay: [3, 1]},
    says: /неизвестно/,
  },
  {
    case: 'is the one that the cart was added to',
    shop: {inCart: [6]},
    order: {re_ordering_id: 3},
    id: 3,
  },
  {
    case: 'has not joined another one while its goods are there',
    order: {re_ordering_id: 3},
    says: /не оформлен/,
  },
  {
    case: "is found when it is for a purchase's participants",
    shop: PLACED,
    order: {paymentTypeId: CARD, jp_requests: '7'},
    id: 5,
    isToPay: true,
  },
  {case: "is unknown when it isn't found", order: {jp_requests: '7'}, says: /неизвестно/},
])('an order whose answer was lost $case', async props => {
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
  // The items may have left the cart, whether the order was found or not.
  expect(types()).toContain('CART_REQUEST');
});

const refuse = (field: string) => ({ok: false, status: 422, data: [{field, message: 'Нет'}]});

test.each([
  {case: 'is found if the server has finished it late', response: refuse('cart'), pays: CARD},
  {case: 'is found, too, if the second answer is lost as well', response: LOST, pays: CARD},
  {case: 'is not taken for the second one', isDropped: true, response: LOST, pays: CASH},
  {
    case: 'may be there if it is a guest’s',
    isGuest: true,
    response: refuse('cart'),
    says: {error: expect.stringContaining('неизвестно')},
  },
  {
    case: 'explains no refusal of other goods',
    response: refuse('cart'),
    goods: [6],
    says: {cart: 'Нет'},
  },
  {
    case: 'explains no refusal of goods that are left of it',
    isDropped: true,
    response: refuse('subtotal'),
    goods: [1],
    says: {subtotal: 'Нет'},
  },
  {
    case: 'explains no refusal for anything else',
    response: refuse('contact_name'),
    says: {contact_name: 'Нет'},
  },
])('after another press an order that was given up $case', async row => {
  const {response, goods = [], pays, says, isGuest, isDropped} = row;
  const replies = [LOST, response];
  const {shop, store, press, showSummary, onFailure} = await startShop(now => {
    if (replies.length === 1 && response === LOST) {
      Object.assign(now, PLACED);
    }
    return replies.shift() ?? {};
  }, isGuest);
  store.dispatch(orderDraftActions.updateOrderData({paymentTypeId: CARD}));
  press();
  await wait();
  expect(onFailure.mock.lastCall?.[0].error).toMatch(/не оформлен/);

  Object.assign(shop, isDropped ? {inCart: goods} : PLACED);
  showSummary(goods.map(item => ({id: item}) as CartItem));
  // The user has chosen another payment method.
  store.dispatch(orderDraftActions.updateOrderData({paymentTypeId: CASH}));
  press();
  await wait();
  const placed = selectPlacedOrder(store.getState());
  expect(placed && [placed.id, placed.paymentTypeId]).toEqual(pays && [5, pays]);
  // The first order has the old payment method, so the user is told that their change is missing.
  const told = alert.mock.calls.map(([title]) => title);
  expect(told.includes('Заказ оформлен без последних изменений')).toBe(pays === CARD);
  if (says) {
    expect(onFailure.mock.lastCall?.[0]).toEqual(says);
  }
});

test.each([
  {became: 'was placed', shop: PLACED, says: /оформлен.*5. Осталось/},
  {became: 'was placed, and the session ended', isOut: true, shop: PLACED, says: /оформлен.*5/},
  {became: 'never was', shop: BEFORE, says: /не оформлен/},
  {became: 'may be there', shop: {inCart: []}, says: /неизвестно/},
  {became: 'is another user’s', shop: PLACED, userId: 8, says: /^$/},
])(
  'an order on its way when the app ended is told of after the next start: it $became',
  async row => {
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
    // The order that the user fills in meanwhile is a new one and must not change.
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
  },
);

test.each([
  {guestOrder: 'is placed', takes: 0},
  {guestOrder: 'is on its way', takes: 5000},
])(
  'an order on its way when the session ended is told of at the next sign-in, though one as a guest $guestOrder',
  async ({takes}) => {
    const answerLate = () =>
      new Promise(resolve => setTimeout(() => resolve({ok: true, data: {id: 6}}), takes));
    const replies = [() => new Promise(() => undefined), answerLate];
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
    const told = alert.mock.calls.map(([title, text]) => `${title} ${text}`);
    expect(told).toEqual([/оформлен.*6/, /оформлен.*5/].map(text => expect.stringMatching(text)));
  },
);

test('whoever signs up on the way hears of his order once', async () => {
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
    order: 'that had gone out is the one that the checkout goes on with',
    after: PLACED,
    id: 5,
    says: /оформлен.*5/,
  },
  {
    order: 'that was pressed for too late is taken for no earlier one',
    before: {underWay: undefined},
    after: BEFORE,
    says: /не оформлен/,
  },
])('whoever has lost his session signs in, and an order $order', async row => {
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
  {what: 'as before', pays: CARD, isTold: false},
  {what: 'in another way', pays: CASH, isTold: true},
])(
  'an order that is found after a restart, once it is to be paid $what: lacks changes: $isTold',
  async row => {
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
    const told = alert.mock.calls.map(([title]) => title);
    expect(told.includes('Заказ оформлен без последних изменений')).toBe(row.isTold);
  },
);

test('a refusal keeps the draft and says what is wrong with it', async () => {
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
  {whom: 'a courier', order: {deliveryTypeId: 3}, next: 1},
  {whom: 'an organiser, who takes requests from people alone', order: {jp_purchase_id: 8}, next: 2},
])('after an order as a person from $whom, a company is type $next', async ({order, next}) => {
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
