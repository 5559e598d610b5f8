import type {ApiResponse} from 'App/api/ApiResponse';
import {renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import {respond} from 'App/fixtures/respond';
import {cities} from 'App/fixtures/shop/cities';
import {memory, resetMemory} from 'App/fixtures/shop/memory';
import {toSuggestion} from 'App/helpers/delivery/addresses';
import DeliveriesScreen from 'App/screens/delivery/DeliveriesScreen';
import {cartActions} from 'App/store/cart';
import {daDataActions} from 'App/store/daData';
import {jpActions} from 'App/store/jp';
import {locationActions} from 'App/store/location';
import type {OrderChoices} from 'App/store/order/choices';
import {orderDraftActions} from 'App/store/order/draft';
import {organizerActions, selectJPOrganizerRequest} from 'App/store/order/organizers';
import {pickupPointActions} from 'App/store/order/pickupPoints';
import {getOrderToPlace, placingActions} from 'App/store/order/placing';
import {summaryActions} from 'App/store/order/summary';
import {selectOrderInfoRequest} from 'App/store/order/totals';
import {selectOrder, selectOrderTotals} from 'App/store/order/wholeOrder';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {jpBindings} from 'App/workers/jp/jpBindings';
import {orderBindings} from 'App/workers/order/orderBindings';
import {startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen, within} from '@testing-library/react-native';
import type {ReactNode} from 'react';
import {AppState} from 'react-native';
import type {UnknownAction} from 'redux';
import OrderDetailsStepScreen from '../OrderDetailsStepScreen';
import OrderDeliveryStepScreen from './OrderDeliveryStepScreen';

const mockPush = jest.fn();
const mockPopTo = jest.fn();
jest.mock('App/navigation/navigationHandle', () => ({
  ...jest.requireActual('App/navigation/navigationHandle'),
  getInstance: () => ({
    push: mockPush,
    popTo: mockPopTo,
    prepare: jest.fn(),
    getCurrentRoute: () => undefined,
  }),
}));

const {ekbId, deliveryTypes} = Constants;
const BROKEN: ApiResponse = {ok: false, status: 500, problem: 'SERVER_ERROR'};
const DIKSON = 27509901;
const MIRILA = 2294262934;
const MINSK = 26162465;

const lastDelivery: OrderChoices = {deliveryTypeId: deliveryTypes.zvPickup, pickup_point_id: 410};
const atHome: OrderChoices = {
  deliveryTypeId: deliveryTypes.addressDelivery,
  userDeliveryAddress: {
    street: 'Садовая',
    house_num: '12',
    settlement_id: ekbId,
    unrestricted_value: 'г Екатеринбург, ул Садовая, д 12',
  },
};

const NO_DELIVERY = {
  deliveryTypeId: undefined,
  pickup_point_id: undefined,
  delivery_dates: undefined,
};

type Setting = {
  chosen?: OrderChoices;
  cityId?: number;
  /** Triples the quantities in the cart, so that the server preselects movers. */
  isHeavy?: boolean;
  /** Keeps only the first items of the cart, which Russian Post accepts. */
  isSmall?: boolean;
  /** API methods that fail. */
  failing?: string[];
  /** Error message with which the server rejects the delivery. */
  refusal?: string;
  /** Disables all delivery categories. */
  isClosed?: boolean;
  /** Ids of the participants' requests that the organiser has selected for the order. */
  requests?: number[];
  pageAbove?: ReactNode;
  actionsBefore?: UnknownAction[];
};

const listen = jest.spyOn(AppState, 'addEventListener');
const close = (category: object) => ({...category, is_enabled: false});

const open = async ({
  chosen = {},
  cityId = ekbId,
  failing = [],
  refusal,
  isClosed,
  requests,
  pageAbove,
  actionsBefore = [],
  ...cart
}: Setting) => {
  memory.cart = memory.cart
    .slice(0, cart.isSmall ? 4 : undefined)
    .map(row => ({...row, qty: cart.isHeavy ? row.qty * 3 : row.qty}));
  const calls: [string, unknown[]][] = [];
  /** API methods that take five seconds to respond. */
  const slow: string[] = [];
  const api = new Proxy(
    {},
    {
      get:
        (_methods, name) =>
        async (...args: unknown[]) => {
          calls.push([String(name), args]);
          if (refusal && name === 'validateOrder') {
            return {ok: false, status: 422, data: [{field: 'deliveryTypeId', message: refusal}]};
          }
          if (requests && name === 'getPurchase') {
            const selected = requests.map(order_id => ({order_id}));
            return {ok: true, status: 200, data: {id: 7, jp_purchase_selected_orders: selected}};
          }
          const response = failing.includes(String(name)) ? BROKEN : respond(String(name), args);
          if (isClosed && name === 'getDeliveryTypes') {
            const {data, ...answer} = await response;
            const {items, ...others} = data as {items: object[]};
            return {...answer, data: {...others, items: items.map(close)}};
          }
          if (slow.includes(String(name))) {
            await Promise.all([response, new Promise(done => setTimeout(done, 5000))]);
          }
          return response;
        },
    },
  );
  const {store, types} = startTestStore(api, ...orderBindings, ...jpBindings);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  const organised = requests && {active_jp_purchase: {id: 7}};
  store.dispatch(userActions.userSuccess({...memory.buyer, ...organised}));
  const setCity = (id: number) => {
    const city = cities.find(known => known.id === id);
    store.dispatch(locationActions.setCitySuccess({...city, id}));
  };
  setCity(cityId);
  store.dispatch(orderDraftActions.updateOrderData(chosen));
  for (const action of actionsBefore) {
    store.dispatch(action);
  }
  const params = {isPurchase: !!requests};
  const route = {key: 'OrderSteps-1', name: 'OrderSteps', params} as never;
  renderInApp(
    <>
      <OrderDeliveryStepScreen navigation={{} as never} route={route} />
      {pageAbove}
    </>,
    {store},
  );
  const wait = () => act(() => jest.advanceTimersByTimeAsync(1000));
  await wait();
  return {
    calls,
    failing,
    slow,
    types,
    wait,
    getState: store.getState,
    returnToApp: async () => {
      act(() => {
        for (const [, listener] of listen.mock.calls) {
          listener('active');
        }
      });
      await wait();
    },
    setCity: (id: number) => act(() => setCity(id)),
    getOrder: () => selectOrder(store.getState()),
    getMessage: () => store.getState().stuff.snackbarData?.message,
    dispatch: (action: UnknownAction) => act(() => void store.dispatch(action)),
  };
};
const TOGETHER_SWITCH = 'rowSwitch-false';

/** Presses the first element with this test id, or else with this label. */
const press = (name: string) => {
  const [found = screen.getByLabelText(name)] = screen.queryAllByTestId(name);
  if (name === TOGETHER_SWITCH) {
    fireEvent(found, 'valueChange', true);
  } else {
    fireEvent.press(found);
  }
};

beforeEach(() => {
  jest.useFakeTimers({now: new Date(2026, 11, 24, 12)});
  mockPush.mockClear();
  mockPopTo.mockClear();
});
afterEach(() => {
  resetMemory();
  jest.useRealTimers();
});

const nextDays = (...days: string[]) => days.map(from => ({dates: {from, to: ''}}));

test.each<
  Setting & {
    title: string;
    presses?: string[];
    order?: object;
    /** Route that the last press opens, with its params. */
    to?: [string, object?];
    visibleText?: string | RegExp;
  }
>([
  {
    title: 'the delivery of the last order is selected, so that the user can continue immediately',
    chosen: lastDelivery,
    presses: ['nextScreenButton'],
    order: {...lastDelivery, delivery_dates: nextDays('25.12.2026', '29.12.2026')},
    to: ['OrderInfoStep'],
  },
  {
    title: "after an order of only the partners' items, the next order contains all items",
    chosen: {...lastDelivery, isRemoteOrder: true},
    order: {remote_order: 0, delivery_dates: nextDays('25.12.2026', '29.12.2026')},
  },
  {
    title: 'the order contains the selected delivery day',
    chosen: lastDelivery,
    presses: ['shipmentDate-2-false'],
    order: {delivery_dates: nextDays('27.12.2026', '29.12.2026')},
  },
  {
    title: 'all items can be delivered together on a later day',
    chosen: lastDelivery,
    presses: [TOGETHER_SWITCH],
    order: {delivery_dates: nextDays('29.12.2026')},
  },
  {
    title: 'a closed pickup point is deselected, and a message asks for another choice',
    chosen: {...lastDelivery, pickup_point_id: 419},
    order: NO_DELIVERY,
    visibleText: 'Выберите, как доставить заказ',
  },
  {
    title: 'delivery through a manager is selected automatically if there are no other methods',
    cityId: DIKSON,
    presses: ['nextScreenButton'],
    order: {deliveryTypeId: deliveryTypes.manager},
    to: ['OrderInfoStep'],
    visibleText: /Менеджер самостоятельно подберет/,
  },
  {
    title: 'delivery through a manager stays selected even if the server has disabled this method',
    cityId: DIKSON,
    isClosed: true,
    presses: ['nextScreenButton'],
    order: {deliveryTypeId: deliveryTypes.manager},
    to: ['OrderInfoStep'],
  },
  {
    title: 'selecting courier delivery opens the map to choose an address',
    presses: ['deliveryType1'],
    to: ['MapAddress', expect.anything()],
  },
  {
    title: 'selecting pickup opens the saved pickup points',
    presses: ['deliveryType0'],
    to: ['SavedPickupPoints'],
  },
  {
    title:
      'selecting pickup opens the saved pickup points, even if there were none in the previous checkout',
    actionsBefore: [
      pickupPointActions.getSavedPickupPointsRequest({queryKey: 'before', settlementId: ekbId}),
      pickupPointActions.getSavedPickupPointsSuccess([]),
    ],
    presses: ['deliveryType0'],
    to: ['SavedPickupPoints'],
  },
  {
    title: 'selecting pickup opens the map if no saved pickup point is available',
    cityId: MIRILA,
    isSmall: true,
    presses: ['deliveryType0'],
    to: ['DeliveriesMapScreen', expect.anything()],
  },
  {
    title: 'the notice about new pickup points opens the list of pickup points',
    presses: ['Выбрать'],
    to: ['SavedPickupPoints'],
  },
  {
    title: 'selecting delivery through an organiser opens the list of organisers',
    presses: ['deliveryTypeJp'],
    to: ['JPOrganizer', expect.anything()],
  },
  {
    title: 'after a delivery method is selected, the others are hidden until the user expands them',
    chosen: lastDelivery,
    presses: ['hideBlockButton', 'deliveryType2'],
    to: ['DeliveriesList', {deliveryCategoryId: 2, title: 'Получение из машины'}],
  },
  {
    title: 'movers are selected automatically for a heavy order',
    chosen: atHome,
    isHeavy: true,
    order: {delivery_dates: [{extra_services: ['38']}, {extra_services: ['38']}]},
    visibleText: 'Поможем занести',
  },
  {
    title: 'the user can continue the checkout if extra services such as movers failed to load',
    chosen: atHome,
    failing: ['getShipmentService'],
    presses: ['nextScreenButton'],
    to: ['OrderInfoStep'],
    visibleText: /Не удалось загрузить дополнительные услуги/,
  },
  {
    title: 'a courier stays selected if the delivery services for the address fail to load',
    chosen: {...atHome, deliveryTypeId: deliveryTypes.dpdHome},
    failing: ['getAddressDelivery'],
    order: {deliveryTypeId: deliveryTypes.dpdHome, userDeliveryAddress: {house_num: '12'}},
    visibleText: 'Обновите стоимость доставки, чтобы продолжить',
  },
  {
    title: "the user can't continue if the delivery price for the address failed to load",
    chosen: atHome,
    failing: ['getAddressDelivery'],
    presses: ['nextScreenButton'],
    visibleText: 'Обновите стоимость доставки, чтобы продолжить',
  },
  {
    title: 'the user can continue with a foreign address, for which no services are loaded',
    cityId: MINSK,
    chosen: {
      deliveryTypeId: deliveryTypes.addressDelivery,
      userDeliveryAddress: {street: 'Московская', house_num: '5', settlement_id: MINSK},
    },
    failing: ['getAddressDelivery'],
    presses: ['nextScreenButton'],
    to: ['OrderInfoStep'],
  },
  {
    title: 'if the server rejects the delivery, its message is shown',
    chosen: lastDelivery,
    refusal: 'Пункт переполнен',
    presses: ['nextScreenButton'],
    visibleText: 'Пункт переполнен',
  },
  {
    title:
      "if the delivery can't be checked because of a server error, the user stays on the page and sees a message",
    chosen: lastDelivery,
    failing: ['validateOrder'],
    presses: ['nextScreenButton'],
    visibleText: 'Что-то пошло не так. Попробуйте ещё раз',
  },
])('$title', async ({presses = [], order, to, visibleText, ...setting}) => {
  const {getOrder, wait} = await open(setting);
  for (const name of presses) {
    press(name);
    await wait();
  }
  if (order) {
    expect({...NO_DELIVERY, ...getOrder()}).toMatchObject(order);
  }
  expect(mockPush.mock.calls).toEqual(to ? [to] : []);
  if (visibleText) {
    expect(screen.getByText(visibleText)).toBeTruthy();
  }
});

test('movers that the user has declined stay declined when the extra services reload', async () => {
  const {getOrder, wait, calls} = await open({chosen: atHome, isHeavy: true});
  press('Отключить');
  await wait();
  const declined = {delivery_dates: [{extra_services: ['37']}, {extra_services: ['37']}]};
  expect(getOrder()).toMatchObject(declined);
  press(TOGETHER_SWITCH);
  await wait();
  expect(getOrder()).toMatchObject({delivery_dates: [{extra_services: ['37']}]});
  expect(calls.filter(([name]) => name === 'getShipmentService')).toHaveLength(2);
});

test("after the user has declined movers, the sheet about them doesn't open again when they switch to another delivery method and back", async () => {
  const {getOrder, wait, dispatch} = await open({chosen: atHome, isHeavy: true});
  press('Отключить');
  await wait();
  for (const delivery of [lastDelivery, atHome]) {
    dispatch(orderDraftActions.updateOrderData(delivery));
    await wait();
  }
  expect(getOrder()).toMatchObject({delivery_dates: [{extra_services: ['37']}, {}]});
  expect(screen.queryByText('Поможем занести')).toBeNull();
});

test.each([
  {
    what: 'stays if it is still available',
    chosen: lastDelivery,
    today: 25,
    expectedDay: '26.12.2026',
    message: undefined,
  },
  {
    what: 'is replaced if it has passed, and the user is told',
    chosen: lastDelivery,
    today: 26,
    expectedDay: '27.12.2026',
    message: 'Дата доставки изменилась',
  },
  {
    what: 'of a courier is replaced if it has passed, and the user is told',
    chosen: atHome,
    today: 26,
    expectedDay: '27.12.2026',
    message: 'Дата доставки изменилась',
  },
])('the next morning, the selected delivery day $what', async row => {
  const {chosen, today, expectedDay, message} = row;
  const {getOrder, getMessage, wait, returnToApp} = await open({chosen});
  // Choose a date for each of the two shipments. The first press changes the test id of its date to
  // "…-true", so the second press finds the date of the other shipment.
  press('shipmentDate-1-false');
  press('shipmentDate-1-false');
  await wait();
  jest.setSystemTime(new Date(2026, 11, today, 9));
  await returnToApp();
  expect(getOrder().delivery_dates?.[0]?.dates?.from).toBe(expectedDay);
  expect(getMessage()).toBe(message);
});

const passNight = () => jest.setSystemTime(new Date(2026, 11, 25, 9));

test('after a night with the app in the background, all loaded pages of the list of organisers reload', async () => {
  const {calls, returnToApp, dispatch, getState, wait} = await open({});
  const request = selectJPOrganizerRequest(getState());
  dispatch(organizerActions.jpOrganizerRequest({...request, page: 2}));
  await wait();
  calls.length = 0;
  passNight();
  await returnToApp();
  const pages = calls.flatMap(([name, [, , page]]) => (name === 'jpOrganizer' ? [page] : []));
  expect(pages).toEqual([1, 2]);
});

test.each([
  {when: 'after the delivery services have reloaded'},
  {when: 'after a failed reload was repeated', failing: ['getAddressDelivery']},
  {when: 'while the delivery services reload', slow: ['getAddressDelivery']},
])(
  'the next morning, an order gets a valid delivery day if the user selects a courier $when',
  async row => {
    const address_coords = {latitude: '56.84', longitude: '60.6'};
    const address = {...atHome.userDeliveryAddress, address_coords};
    const suggestion = toSuggestion(address, undefined);
    const params = {deliveryCategoryId: Constants.deliveryCategories.courier, address};
    const route = {key: 'DeliveriesList-1', name: 'DeliveriesList', params} as never;
    const {getOrder, types, failing, slow, wait, returnToApp} = await open({
      chosen: lastDelivery,
      actionsBefore: [
        daDataActions.addressRequest({suggestion}),
        daDataActions.addressSuccess({suggestion}),
      ],
      pageAbove: <DeliveriesScreen navigation={{setParams: jest.fn()} as never} route={route} />,
    });
    failing.push(...(row.failing ?? []));
    slow.push(...(row.slow ?? []));
    passNight();
    await returnToApp();
    // Both pages notice the new day, but only one of them shows a message.
    expect(types().filter(type => type === 'SHOW_SNACKBAR')).toHaveLength(1);
    if (failing.length) {
      failing.length = 0;
      await returnToApp();
    }
    const courier = screen.getByTestId(`deliveryItem${deliveryTypes.addressDelivery}`);
    within(courier).getByText(row.slow ? '25 декабря (сегодня)' : '26 декабря (завтра)');
    fireEvent.press(courier);
    slow.length = 0;
    await wait();
    expect(getOrder()).toMatchObject({
      ...atHome,
      delivery_dates: nextDays('26.12.2026', '30.12.2026'),
    });
  },
);

const growCart = () => {
  memory.cart = memory.cart.map(row => ({...row, qty: row.qty * 3}));
};
const shrinkCart = () => {
  memory.cart = memory.cart.map(row => ({...row, qty: row.qty / 3}));
};

test.each<{
  what: string;
  isHeavy?: boolean;
  /** API method that fails. */
  failing?: string;
  /** Instead of pressing the retry button, the user leaves the app and returns. */
  isBackAgain?: boolean;
  change: () => void;
  days: string[];
  message?: string;
}>([
  {
    what: 'adding items to the cart',
    change: growCart,
    days: ['26.12.2026', '29.12.2026'],
    message: 'Доставка стала дороже',
  },
  {
    what: 'removing items from the cart',
    isHeavy: true,
    change: shrinkCart,
    days: ['26.12.2026', '29.12.2026'],
  },
  ...[
    {data: 'the delivery methods', failing: 'getDeliveryTypes'},
    {
      data: 'the delivery methods (returning to the app reloads them)',
      failing: 'getDeliveryTypes',
      isBackAgain: true,
    },
    {data: 'the services for the address', failing: 'getAddressDelivery'},
    {data: 'the extra services', failing: 'getShipmentService'},
  ].map(({data, ...row}) => ({
    ...row,
    what: `a night and a failed reload of ${data}`,
    change: passNight,
    days: ['26.12.2026', '30.12.2026'],
    message: 'Дата доставки изменилась',
  })),
])("after $what, the user can't order until the delivery has reloaded", async row => {
  const chosen = {...atHome, paymentTypeId: Constants.paymentTypes.cash};
  const {getOrder, getMessage, getState, ...checkout} = await open({
    chosen,
    isHeavy: row.isHeavy,
    pageAbove: <OrderDetailsStepScreen />,
  });
  press('shipmentDate-1-false');
  await checkout.wait();
  screen.getByText('Подтвердить заказ');

  checkout.failing.push(row.failing ?? 'getDeliveryTypes');
  row.change();
  await checkout.returnToApp();
  expect(screen.queryByText('Подтвердить заказ')).toBeNull();
  checkout.failing.length = 0;
  if (row.isBackAgain) {
    await checkout.returnToApp();
  } else {
    fireEvent.press(screen.getByText('Обновить доставку'));
    await checkout.wait();
  }

  screen.getByText('Подтвердить заказ');
  expect(getMessage()).toBe(row.message);
  expect(getOrder().delivery_dates).toMatchObject(nextDays(...row.days));
  const {total} = selectOrderTotals(getState());
  await checkout.dispatch(placingActions.createOrderRequest({order: getOrderToPlace(getOrder())}));
  await checkout.wait();
  expect(getState().order.placedOrder?.total).toBe(total);
});

test('after items are added on another device, the first step of the checkout says that the delivery costs more', async () => {
  const {returnToApp, getMessage} = await open({chosen: atHome});
  growCart();
  await returnToApp();
  expect(getMessage()).toBe('Доставка стала дороже');
});

test('the notice about new pickup points stays closed when the delivery methods reload', async () => {
  const {returnToApp} = await open({});
  press('Закрыть');
  passNight();
  await returnToApp();
  expect(screen.queryByLabelText('Закрыть')).toBeNull();
});

test('if the cart becomes too heavy for the selected courier, the last step leads back to the delivery methods', async () => {
  const chosen = {...atHome, deliveryTypeId: deliveryTypes.boxberryHome};
  const {returnToApp, getMessage} = await open({chosen, pageAbove: <OrderDetailsStepScreen />});
  growCart();
  await returnToApp();
  expect(getMessage()).toBe('Выбранный способ доставки больше недоступен');
  expect(screen.getAllByText('Не выбрана')).toHaveLength(2);
  fireEvent.press(screen.getByText('Выбрать другую доставку'));
  expect(mockPopTo).toHaveBeenCalledWith('OrderSteps');
});

test.each([
  ['order sum', 'getOrderInfo'],
  ['delivery methods', 'getDeliveryTypes'],
])(
  'after a change of the cart, a late response with the old %s is ignored',
  async (_name, slowMethod) => {
    const chosen = {
      deliveryTypeId: deliveryTypes.cityCar,
      paymentTypeId: Constants.paymentTypes.instantCard,
    };
    const {getOrder, getState, slow, ...checkout} = await open({
      chosen,
      pageAbove: <OrderDetailsStepScreen />,
    });
    slow.push(slowMethod);
    passNight();
    await checkout.returnToApp();
    slow.length = 0;
    growCart();
    await checkout.returnToApp();
    await act(() => jest.advanceTimersByTimeAsync(5000));
    const {total} = selectOrderTotals(getState());
    await checkout.dispatch(
      placingActions.createOrderRequest({order: getOrderToPlace(getOrder())}),
    );
    await checkout.wait();
    expect(getState().order.placedOrder?.total).toBe(total);
  },
);

test("while an order is being placed, the delivery methods don't reload, and the selected one stays if the order fails", async () => {
  const {calls, dispatch, getOrder, getState, wait} = await open({chosen: atHome});
  const countRequests = () => calls.filter(([name]) => name === 'getDeliveryTypes').length;
  const reloadSum = () =>
    dispatch(summaryActions.orderInfoRequest(selectOrderInfoRequest(getState())));
  const {cart} = memory;
  memory.cart = [];
  await dispatch(placingActions.createOrderStart());
  await reloadSum();
  await wait();
  expect(countRequests()).toBe(1);
  // The order is rejected, and its items are in the cart again.
  memory.cart = cart;
  await dispatch(placingActions.createOrderFailure());
  await reloadSum();
  await wait();
  expect(getOrder()).toMatchObject(atHome);
});

test('if the delivery methods fail to load after a change of the city, the user can retry', async () => {
  const {getOrder, wait, setCity, failing} = await open({chosen: atHome});
  failing.push('getDeliveryTypes');
  await setCity(1686293227);
  await wait();
  failing.length = 0;
  press('Обновить');
  await wait();
  expect(screen.getByText('Москва')).toBeTruthy();
  expect(screen.getByTestId('deliveryType1')).toBeTruthy();
  expect(getOrder().deliveryTypeId).toBeUndefined();
});

test.each([
  ['is deleted if no order was placed', undefined, 1],
  ['is kept if its order is being placed', placingActions.createOrderStart(), 0],
  ['is kept if its order has been placed', placingActions.createOrderSuccess({id: 5}), 0],
])('when the checkout closes, a promo code %s', async (_case, order, deletions) => {
  const {calls, dispatch, wait} = await open({chosen: lastDelivery});
  dispatch(orderDraftActions.validatePromoCodeSuccess('PERVIY300'));
  if (order) {
    dispatch(order);
  }
  screen.unmount();
  await wait();
  expect(calls.filter(([name]) => name === 'deletePromoCode')).toHaveLength(deletions);
});

test.each([
  {who: 'a guest', next: [], name: ''},
  {
    who: 'a new user',
    next: [userActions.signUpSuccess({id: 9, name: 'Мария'})],
    name: 'Мария',
  },
])(
  "after a lost session, the order of $who doesn't contain the previous user's name",
  async ({next, name}) => {
    const actionsBefore = [userActions.sessionLost(memory.buyer.id), ...next];
    const {getOrder} = await open({chosen: {contact_name: 'Анна'}, actionsBefore});
    expect(getOrder().contact_name).toBe(name);
  },
);

test.each([
  {
    title: 'a signed-in user stays in the checkout, even if their data loads late',
    meanwhile: [],
    pages: [],
  },
  {
    title: 'a guest who signs in while the checkout opens returns to the cart',
    meanwhile: [userActions.guestSignedIn()],
    pages: ['Main'],
  },
  {
    title: 'a guest who signs in during the checkout returns to the cart',
    meanwhile: [userActions.userFailure()],
    pages: ['Main'],
  },
])('$title', async ({meanwhile, pages}) => {
  const {dispatch, wait} = await open({
    actionsBefore: [
      userActions.sessionLost(),
      cartActions.getCartInfoSuccess({totalItemsCount: 1}),
      userActions.userRequest(),
    ],
  });
  for (const action of [...meanwhile, userActions.userSuccess(memory.buyer)]) {
    dispatch(action);
  }
  await wait();
  expect(mockPopTo.mock.calls.map(([page]) => page)).toEqual(pages);
  screen.getByTestId('cityRow');
});

test('the first step of the checkout asks the user for a city only if none is loading', async () => {
  const {dispatch} = await open({
    actionsBefore: [locationActions.setStartCity(ekbId), locationActions.cityRequest()],
  });
  expect(screen.queryByText('Выберите город')).toBeNull();
  dispatch(locationActions.cityFailure());
  screen.getByText('Выберите город');
});

test('saved pickup points that failed to load are reloaded when the connection returns', async () => {
  const {calls, dispatch, failing, wait} = await open({failing: ['getSavedPickupPoints']});
  failing.length = 0;
  for (const isConnected of [false, true]) {
    dispatch(stuffActions.saveConnectionStatus(isConnected));
  }
  await wait();
  press('deliveryType0');
  expect(mockPush.mock.calls).toEqual([['SavedPickupPoints']]);
  expect(calls.filter(([name]) => name === 'getSavedPickupPoints')).toHaveLength(2);
});

test("an organiser's checkout contains the selected requests of participants, and closes if it opens without any", async () => {
  const requests = [31, 32];
  const {getOrder, dispatch, wait} = await open({requests});
  dispatch(orderDraftActions.updateOrderData({comment: 'Позвоните'}));
  expect(getOrder()).toMatchObject({
    type: 'jp-order',
    jp_requests: '31,32',
    comment: 'Позвоните',
  });
  // A participant withdraws their request.
  requests.pop();
  dispatch(jpActions.markPurchaseStale());
  await wait();
  expect(getOrder()).toMatchObject({type: 'jp-order', jp_requests: '31'});
  // The server clears the selection once the requests are ordered.
  requests.pop();
  dispatch(jpActions.markPurchaseStale());
  await wait();
  expect(getOrder()).toMatchObject({type: 'jp-order', jp_requests: '31'});
  expect(mockPopTo).not.toHaveBeenCalled();
  screen.unmount();

  await open({requests: []});
  expect(mockPopTo.mock.calls).toEqual([['JP', {screen: 'JPMain'}]]);
});
