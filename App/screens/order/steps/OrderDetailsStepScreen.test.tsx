import type {OrderRecord} from 'App/api/records/order';
import type {Counterparty} from 'App/api/records/user';
import {Tavi} from 'App/components/icons';
import {press, renderInApp} from 'App/components/renderInApp';
import type {NavigationHandle} from 'App/navigation/navigationHandle';
import {setInstance} from 'App/navigation/navigationHandle';
import {deliveryActions} from 'App/store/order/delivery';
import {selectDeliveryTypesRequest} from 'App/store/order/deliveryChoices';
import {orderDraftActions, selectOrderDraft} from 'App/store/order/draft';
import {placingActions} from 'App/store/order/placing';
import {summaryActions} from 'App/store/order/summary';
import {selectOrderInfoRequest} from 'App/store/order/totals';
import {selectOrder} from 'App/store/order/wholeOrder';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {userBindings} from 'App/workers/user/userBindings';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {Alert, AppState} from 'react-native';
import PhoneConfirmScreen from '../confirmation/PhoneConfirmScreen';
import OrderDetailsStepScreen from './OrderDetailsStepScreen';

const push = jest.fn();
const popTo = jest.fn();
const navigation = {
  push,
  popTo,
  getCurrentRoute: () => ({key: 'details', name: 'OrderDetailsStep'}),
};
beforeAll(() => setInstance(navigation as Partial<NavigationHandle> as NavigationHandle));
afterAll(() => setInstance());
beforeEach(() => jest.clearAllMocks());

const refuse = (field: string, message: string) =>
  jest.fn(async () => ({ok: false, status: 422, data: [{field, message}]}));
const info = {cart_summary_blocks: {goods: 900, remoteSum: 0, discount: 0, cartTotalSum: 900}};
const COURIER = 24;
const WITH_READY_ITEMS = 39;
const services = {
  [`_${COURIER}`]: {id: COURIER, type: 'address'},
  [`_${WITH_READY_ITEMS}`]: {id: WITH_READY_ITEMS, type: 'address', can_delivery_ready_items: true},
};
const AGREE = 'Согласен';
const ORDER = 'Подтвердить заказ';
const getAgreements = mockSuccess([
  {name: 'rules', screen: ['order'], isRequired: true, templates: {bottom_text: AGREE}},
]);
const form = {payment_form_data: {url: 'https://bank.example/pay', method: 'GET'}};

type Case = {
  title: string;
  hasAgreed?: boolean;
  hasSignedIn?: boolean;
  button?: string;
  orders: number;
  opens?: string;
  api?: object;
  order?: OrderRecord;
  errors?: Record<string, string>;
  /** Invoice ids of items from earlier orders that can be delivered with this one. */
  readyIds?: string;
};

const start = (api: object, order?: OrderRecord) => {
  const {store} = startTestStore(api, ...orderBindings, ...userBindings);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  const chosen = {contact_phone: '79120000000', deliveryTypeId: COURIER};
  store.dispatch(orderDraftActions.createOrderData({...chosen, ...order}));
  const request = selectDeliveryTypesRequest(store.getState());
  store.dispatch(deliveryActions.deliveryTypesRequest(request));
  const categories = [{id: 1, items: services}];
  store.dispatch(deliveryActions.deliveryTypesSuccess({categories, isJpRequestAvailable: false}));
  const rejectOrder = (errors: Record<string, string>) => {
    const seen = selectOrderDraft(store.getState());
    store.dispatch(orderDraftActions.validateOrderFailure(seen, errors));
  };
  return {store, rejectOrder};
};

test.each<Case>([
  {
    title: 'the button in the last step of the checkout places the order',
    orders: 1,
    opens: 'OrderDone',
  },
  {title: "without the user's required consent, no order is placed", hasAgreed: false, orders: 0},
  {
    title:
      'if a guest has signed in during the checkout, no order is placed, because the sign-in has replaced their cart',
    hasSignedIn: true,
    orders: 0,
    order: {type: 'guest-order'},
  },
  {
    title: 'no order can be placed until the sum has loaded',
    button: 'Считаем сумму…',
    hasAgreed: false,
    orders: 0,
    api: {getOrderInfo: undefined},
  },
  {
    title: 'after an order that must be paid immediately, the payment page opens',
    orders: 1,
    opens: 'InstantPaymentGateway',
    api: {createOrder: mockSuccess({id: 5, ...form})},
  },
  {
    title:
      'if the validation has requested a confirmation code, the page for the code opens before the order is placed',
    orders: 0,
    opens: 'VerificationScreen',
    errors: {is_pin_code_required: '1'},
  },
  {
    title:
      'if the server rejects an order because it lacks a confirmation code, the page for the code opens',
    orders: 1,
    opens: 'VerificationScreen',
    api: {createOrder: refuse('is_pin_code_required', '1')},
  },
  {
    title: 'while the order has other errors, the page for the confirmation code stays closed',
    orders: 1,
    api: {createOrder: refuse('contact_name', 'Укажите ФИО')},
    errors: {is_pin_code_required: '1', contact_name: 'Укажите ФИО'},
  },
  {
    title: 'an order with a foreign phone number is confirmed by phone call',
    orders: 0,
    opens: 'OrderPhoneConfirmation',
    order: {contact_phone: '375291234567'},
    errors: {is_pin_code_required: '1'},
  },
  {
    title: 'if items of earlier orders are ready, the user is asked whether to deliver them, too',
    orders: 0,
    opens: 'ReadyForDeliveryItems',
    readyIds: '7,8',
    order: {deliveryTypeId: WITH_READY_ITEMS},
  },
  {
    title:
      "if the delivery service can't include ready items of earlier orders, the order is placed without asking",
    orders: 1,
    opens: 'OrderDone',
    readyIds: '7',
  },
])('$title', async props => {
  const {hasAgreed = true, button = ORDER, orders, opens, order, errors, readyIds, api} = props;
  const createOrder = mockSuccess({id: 5});
  const methods = {
    createOrder,
    getAgreements,
    getOrderInfo: mockSuccess({info}),
    getReadyForDeliveryItems: mockSuccess({check_ids: readyIds}),
    ...api,
  };
  const {store, rejectOrder} = start(methods, order);
  if (errors) {
    rejectOrder(errors);
  }
  if (props.hasSignedIn) {
    store.dispatch(userActions.userSuccess({id: 7}));
  }
  if (readyIds) {
    store.dispatch(deliveryActions.readyForDeliveryItemsSuccess({check_ids: readyIds}));
  }
  renderInApp(<OrderDetailsStepScreen />, {store});
  await screen.findByText(button);
  if (hasAgreed) {
    fireEvent.press(await screen.findByLabelText(AGREE));
  }
  await press(button);
  await waitFor(() => expect(push.mock.calls.at(-1)?.[0]).toBe(opens));
  expect((methods.createOrder as typeof createOrder).mock.calls).toHaveLength(orders);
});

test.each([
  {what: 'is placed if nothing has changed', orders: 1},
  {what: "isn't placed if it is now for a company", hasCompany: true, orders: 0},
  {what: "isn't placed if it has become more expensive", costs: 950, orders: 0},
])('after the user has agreed to a confirmation call, the order $what', async row => {
  const {hasCompany, costs, orders} = row;
  const createOrder = mockSuccess({id: 5});
  const api = {
    createOrder,
    getAgreements,
    getOrderInfo: mockSuccess({info}),
    getActiveCounterparty: mockSuccess({items: [{id: 7, type: 'legalEntity', isSelected: true}]}),
    getLegalEntities: mockSuccess({items: []}),
  };
  const {store, rejectOrder} = start(api, {contact_phone: '375291234567'});
  rejectOrder({is_pin_code_required: '1'});
  const {unmount} = renderInApp(<OrderDetailsStepScreen />, {store});
  await screen.findByText(ORDER);
  fireEvent.press(await screen.findByLabelText(AGREE));
  await press(ORDER);
  expect(push).toHaveBeenCalledWith('OrderPhoneConfirmation');
  unmount();
  renderInApp(<PhoneConfirmScreen />, {store});
  if (hasCompany) {
    act(() => void store.dispatch(userActions.getActiveCounterpartyRequest()));
    await waitFor(() => expect(selectOrder(store.getState()).legalEntity).toBeDefined());
  }
  if (costs) {
    const cart_summary_blocks = {...info.cart_summary_blocks, cartTotalSum: costs};
    const {queryKey} = selectOrderInfoRequest(store.getState());
    act(() => {
      store.dispatch(summaryActions.orderInfoRequest({queryKey}));
      store.dispatch(summaryActions.orderInfoSuccess({info: {cart_summary_blocks}, items: []}));
    });
  }
  await press('Хорошо');
  await waitFor(() => expect(popTo).toHaveBeenCalledWith('OrderDetailsStep'));
  expect(createOrder).toHaveBeenCalledTimes(orders);
});

test('the last step of the checkout shows why an order was rejected, and reloads the sum when it opens again', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const getOrderInfo = mockSuccess({info});
  const {store, rejectOrder} = start({getAgreements, getOrderInfo});
  const {unmount} = renderInApp(<OrderDetailsStepScreen />, {store});
  await screen.findByText(ORDER);
  act(() =>
    rejectOrder({
      subtotal: 'Слишком мало',
      'legalEntity.inn': 'Нет такого',
      promo_code: 'Промокод уже использован',
    }),
  );
  expect(alert.mock.calls[0]?.[0]).toBe('Минимальная сумма');
  screen.getByText('Слишком мало');
  screen.getByText('Корзина, сумма');
  screen.getByText('Данные, ИНН');
  screen.getByText('Промокод уже использован');

  unmount();
  renderInApp(<OrderDetailsStepScreen />, {store});
  screen.getByText('Считаем сумму…');
  await screen.findByText(ORDER);
  expect(getOrderInfo).toHaveBeenCalledTimes(2);
  expect(alert).toHaveBeenCalledTimes(1);
});

test('in the checkout, the discount and the bonuses stay visible while the sum reloads for a promo code', async () => {
  const discounted = {cart_summary_blocks: {...info.cart_summary_blocks, discount: 100}};
  const getOrderInfo = mockSuccess({info: discounted});
  const getBonus = mockSuccess({receive: {value: 20}, writeOff: {text: 'Списать', value: 50}});
  const {store} = start({getAgreements, getOrderInfo, getBonus}, {paymentTypeId: 8});
  store.dispatch(stuffActions.getManifestSuccess({showBonus: true} as never));
  renderInApp(<OrderDetailsStepScreen />, {store});
  await screen.findByText('20');
  getOrderInfo.mockReturnValue(new Promise(() => undefined));
  act(() => void store.dispatch(orderDraftActions.updateOrderData({promo_code: 'SALE'})));
  screen.getByText('Считаем…');
  screen.getByText('Скидка');
  screen.getByTestId('bonusPanel');
});

test('surcharges on an order are rounded to kopecks', async () => {
  const costModifiers = [{name: 'Сборка', cost: 12.3456}];
  const {store} = start({
    getAgreements,
    getOrderInfo: mockSuccess({info: {...info, costModifiers}}),
  });
  renderInApp(<OrderDetailsStepScreen />, {store});
  await screen.findByText(/^12\.35\s₽$/);
});

test('in the checkout, a message about bonuses marks their number with a coin icon', async () => {
  const getBonus = mockSuccess({notice: {text: 'Ещё {value} за оплату онлайн', value: 300}});
  const {store} = start(
    {getAgreements, getOrderInfo: mockSuccess({info}), getBonus},
    {paymentTypeId: 8},
  );
  store.dispatch(stuffActions.getManifestSuccess({showBonus: true} as never));
  renderInApp(<OrderDetailsStepScreen />, {store});
  await screen.findByText('300');
  screen.UNSAFE_getByType(Tavi);
});

test("an organiser sees that the sum for the participants doesn't include the promo code", () => {
  const {store} = start({getAgreements}, {jp_requests: '31', promo_code: 'SALE'});
  renderInApp(<OrderDetailsStepScreen />, {store});
  screen.getByText('Итого без промокода');
});

test('when the user returns to the checkout from another app, the sum and the available bonuses reload', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const getOrderInfo = mockSuccess({info});
  const getBonus = mockSuccess({writeOff: {text: 'Списать', value: 50}});
  const {store} = start({getAgreements, getOrderInfo, getBonus}, {paymentTypeId: 8});
  store.dispatch(stuffActions.getManifestSuccess({showBonus: true} as never));
  renderInApp(<OrderDetailsStepScreen />, {store});
  await screen.findByText('Списать 50');
  await screen.findByText('Оплатить заказ');
  const returnToApp = () =>
    act(() => {
      for (const [, listener] of listen.mock.calls) {
        listener('active');
      }
    });

  getBonus.mockImplementation(mockSuccess({writeOff: {text: 'Списать', value: 20}}));
  returnToApp();
  screen.getByText('Считаем сумму…');
  await screen.findByText('Списать 20');

  getBonus.mockImplementation(mockSuccess({writeOff: {text: 'Списать', value: 0}}));
  returnToApp();
  expect(await screen.findByText('Списать')).toBeDisabled();

  const cart_summary_blocks = {...info.cart_summary_blocks, cartTotalSum: 950};
  getOrderInfo.mockImplementation(mockSuccess({info: {cart_summary_blocks}}));
  returnToApp();
  await screen.findByText(/950/);
});

test('the sum of the order reloads once the company that the user buys for has loaded', async () => {
  const getOrderInfo = mockSuccess({info});
  const {store} = start({getAgreements, getOrderInfo});
  const setCounterparties = (...items: Counterparty[]) =>
    act(() => void store.dispatch(userActions.getActiveCounterpartySuccess(items[0], {items})));
  setCounterparties();
  renderInApp(<OrderDetailsStepScreen />, {store});
  await screen.findByText(ORDER);
  const cart_summary_blocks = {...info.cart_summary_blocks, cartTotalSum: 850};
  getOrderInfo.mockImplementation(mockSuccess({info: {cart_summary_blocks}}));
  setCounterparties({id: 7, type: 'legalEntity'});
  screen.getByText('Считаем сумму…');
  await screen.findByText(/850/);
});

test('in the checkout, pressing the text beside the bonus switch toggles the switch', async () => {
  const getBonus = mockSuccess({writeOff: {text: 'Списать', value: 50}});
  const {store} = start(
    {getAgreements, getOrderInfo: mockSuccess({info}), getBonus},
    {paymentTypeId: 8},
  );
  store.dispatch(stuffActions.getManifestSuccess({showBonus: true} as never));
  renderInApp(<OrderDetailsStepScreen />, {store});
  for (const isOn of [true, false]) {
    fireEvent.press(await screen.findByText(/Списать/));
    expect(screen.getByRole('switch').props.value).toBe(isOn);
  }
});

test("in the checkout, the checkbox for the user's consent stays hidden until the bonuses above it have loaded", async () => {
  let respond = (_answer: unknown) => {};
  const getBonus = jest.fn(() => new Promise(resolve => (respond = resolve)));
  const {store} = start(
    {getAgreements, getOrderInfo: mockSuccess({info}), getBonus},
    {paymentTypeId: 8},
  );
  store.dispatch(stuffActions.getManifestSuccess({showBonus: true} as never));
  renderInApp(<OrderDetailsStepScreen />, {store});
  await waitFor(() => expect(getBonus).toHaveBeenCalled());
  await screen.findByLabelText(AGREE, {includeHiddenElements: true});
  expect(screen.queryByLabelText(AGREE)).toBeNull();
  act(() => respond({ok: true, status: 200, data: {receive: {value: 20}}}));
  await screen.findByTestId('bonusPanel');
  screen.getByLabelText(AGREE);
});

test("while an order is being placed, its sum doesn't reload, because the cart may already be empty, but after a failure it does", async () => {
  const getOrderInfo = mockSuccess({info});
  const {store} = start({getAgreements, getOrderInfo});
  const {unmount} = renderInApp(<OrderDetailsStepScreen />, {store});
  await screen.findByText(ORDER);
  act(() => void store.dispatch(placingActions.createOrderStart()));
  unmount();
  renderInApp(<OrderDetailsStepScreen />, {store});
  screen.getByText('Оформляем заказ');
  expect(getOrderInfo).toHaveBeenCalledTimes(1);
  act(() => void store.dispatch(placingActions.createOrderFailure()));
  await screen.findByText(ORDER);
  expect(getOrderInfo).toHaveBeenCalledTimes(2);
});
