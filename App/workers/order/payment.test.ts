import type {Api} from 'App/api/Api';
import type {OrderRecord} from 'App/api/records/order';
import type {SavedCard} from 'App/api/records/payment';
import {Constants} from 'App/config/Constants';
import * as installedApps from 'App/platform/installedApps';
import {locationActions} from 'App/store/location';
import {deliveryActions} from 'App/store/order/delivery';
import {selectDeliveryTypesRequest} from 'App/store/order/deliveryChoices';
import {orderDraftActions} from 'App/store/order/draft';
import {paymentBonusActions} from 'App/store/order/paymentBonuses';
import {paymentCardActions} from 'App/store/order/paymentCards';
import {
  getCardPatch,
  selectBonus,
  selectBonusRequest,
  selectDeliveryPaymentsRequest,
  selectPaymentById,
  selectPaymentCardsRequest,
  selectPaymentOffer,
} from 'App/store/order/paymentChoices';
import {paymentGatewayActions} from 'App/store/order/paymentGateway';
import {paymentInvoiceActions} from 'App/store/order/paymentInvoices';
import {paymentTypeActions} from 'App/store/order/paymentTypes';
import {summaryActions} from 'App/store/order/summary';
import {selectOrderInfoRequest} from 'App/store/order/totals';
import {selectOrder} from 'App/store/order/wholeOrder';
import {STALE} from 'App/store/pagedList';
import {
  flushPromises,
  mockClientError,
  mockServerError,
  mockSuccess,
  startTestStore,
} from 'App/workers/testStore';
import {orderBindings} from './orderBindings';
import {toOrderRequest} from './orderRequest';

const {instantCard, cash, sberPay} = Constants.paymentTypes;
const hasAppFor = jest.spyOn(installedApps, 'hasAppFor');
beforeEach(() => hasAppFor.mockResolvedValue(false));

/** Starts a checkout with a cart for 1000 roubles and a courier for 300. */
const start = async (api: Partial<Api>) => {
  const courier = {id: 3, type: 'address', code: 'dpd', cost: 300};
  const getOrderInfo = jest.fn(async (_isRemote, _promoCode, delivery = 0) => ({
    ok: true,
    status: 200,
    data: {info: {cart_summary_blocks: {cartTotalSum: 1000 + delivery}}},
  }));
  const {store} = startTestStore(
    {
      getDeliveryTypes: mockSuccess({
        items: [{id: 1, items: {_3: courier, _4: {...courier, id: 4}}}],
      }),
      getOrderInfo: getOrderInfo as never,
      ...api,
    },
    ...orderBindings,
  );
  const run = async (...actions: Parameters<typeof store.dispatch>[0][]) => {
    for (const action of actions) {
      store.dispatch(action);
    }
    for (let turn = 0; turn < 5; turn++) {
      await flushPromises();
    }
    return store.getState();
  };
  const change = (order: Parameters<typeof orderDraftActions.updateOrderData>[0]) =>
    run(orderDraftActions.updateOrderData(order));
  const loadSummary = async () =>
    run(summaryActions.orderInfoRequest(selectOrderInfoRequest(store.getState())));
  await run(locationActions.setCitySuccess({id: 7}));
  await run(deliveryActions.deliveryTypesRequest(selectDeliveryTypesRequest(store.getState())));
  await change({deliveryTypeId: 3, person_type: 1});
  await loadSummary();
  return {store, run, change, loadSummary, getOrder: () => selectOrder(store.getState())};
};

test('payment methods are requested for the chosen delivery, with an order sum that includes the delivery price', async () => {
  const getDeliveryPayments = mockSuccess({
    payments: [{id: cash}, {id: instantCard}],
    groups: null as never,
  });
  const {store, run, change, loadSummary} = await start({getDeliveryPayments});
  const loadPaymentMethods = () => {
    const request = selectDeliveryPaymentsRequest(store.getState());
    return run(paymentTypeActions.deliveryPaymentsRequest(request as NonNullable<typeof request>));
  };
  await loadPaymentMethods();
  expect(getDeliveryPayments).toHaveBeenLastCalledWith(
    expect.objectContaining({
      settlementId: 7,
      company: 'dpd',
      orderSum: 1300,
      costIsUnknown: 0,
      disabledPaymentIds: String(sberPay),
    }),
  );
  expect(selectPaymentById(await change({paymentTypeId: cash}))).toEqual({id: cash});

  // The sum has changed. The old payment methods stay until the new ones are loaded.
  const state = await change({promo_code: 'МИНУС'});
  expect(selectDeliveryPaymentsRequest(state)).toBeUndefined();
  expect(selectPaymentOffer(state)).toMatchObject({types: [{id: cash}, {}], groups: []});
  // The old payment methods disappear, because the new delivery service may not accept cash.
  expect(selectPaymentOffer(await change({deliveryTypeId: 4, pickup_point_id: 5}))).toBeUndefined();

  hasAppFor.mockResolvedValue(true);
  await loadSummary();
  await loadPaymentMethods();
  expect(getDeliveryPayments).toHaveBeenLastCalledWith(
    expect.objectContaining({disabledPaymentIds: undefined}),
  );
});

const mir: SavedCard = {card: 'mir'};
const visa: SavedCard = {card: 'visa'};

test.each<[string, Parameters<typeof getCardPatch>[0] | undefined, SavedCard[], unknown]>([
  ['the first card if the user has chosen none', undefined, [mir, visa], mir],
  ['the chosen card if it is available', visa, [mir, visa], visa],
  ['the first card if the chosen one is unavailable', visa, [mir], mir],
  ['a new card if the user has chosen to enter one', null, [mir, visa], undefined],
  ['a new card if none are saved', mir, [], undefined],
])('the order is paid with %s', async (_case, choice, cards, chosen) => {
  const {store, run, change, getOrder} = await start({getPaymentCards: mockSuccess(cards)});
  if (choice !== undefined) {
    await change(getCardPatch(choice));
  }
  await run(paymentCardActions.getPaymentCardsRequest(selectPaymentCardsRequest(store.getState())));
  expect(getOrder().card_data).toEqual(chosen);
});

test.each([
  {
    title: 'a deleted card is removed from the order',
    deletePaymentCard: mockSuccess(),
    left: [visa],
  },
  {
    title: 'a deleted card is removed from the order, even if it was only selected by default',
    deletePaymentCard: mockSuccess(),
    left: [visa],
    isChosen: false,
  },
  {
    title: "a card stays in the order if the server can't delete it",
    deletePaymentCard: mockClientError(),
    left: [mir, visa],
  },
  {
    title: 'a card is removed from the order if it was deleted but the response was lost',
    deletePaymentCard: mockServerError(),
    left: [visa],
  },
  {
    title: "after a lost response, a card stays in the order if the server hasn't deleted it",
    deletePaymentCard: mockServerError(),
    left: [mir, visa],
  },
])('$title', async row => {
  const {left, isChosen = true} = row;
  const {store, run, change, getOrder} = await start({
    getPaymentCards: mockSuccess(left).mockImplementationOnce(mockSuccess([mir, visa])),
    deletePaymentCard: row.deletePaymentCard as never,
  });
  await run(paymentCardActions.getPaymentCardsRequest(selectPaymentCardsRequest(store.getState())));
  if (isChosen) {
    await change(getCardPatch(mir));
  }
  const onSuccess = jest.fn();
  await run(paymentCardActions.deletePaymentCardRequest({card: 'mir', onSuccess}));
  const isGone = left.length === 1;
  expect(getOrder().card_data).toBe(isGone ? undefined : mir);
  expect(onSuccess).toHaveBeenCalledTimes(isGone ? 1 : 0);
  expect(store.getState().order.paymentCards.data).toEqual(left);
});

test.each<[string, OrderRecord, boolean | undefined]>([
  ['a new card is saved by default', {paymentTypeId: instantCard}, true],
  [
    "a new card isn't saved if the user declines",
    {paymentTypeId: instantCard, need_save_card: false},
    false,
  ],
  ["a saved card isn't saved again", {paymentTypeId: instantCard, card_data: mir}, undefined],
  ['no card is saved for a cash payment', {paymentTypeId: cash, need_save_card: true}, undefined],
  ["a guest's card isn't saved", {paymentTypeId: instantCard, type: 'guest-order'}, undefined],
])('%s', (_name, order, isSaved) => {
  expect(toOrderRequest(order).need_save_card).toBe(isSaved);
});

test('an order contains the bonuses that the server allows for its current total and payment method', async () => {
  const getBonus = mockSuccess({receive: {value: 20}, writeOff: {value: 500}});
  const {store, run, change, loadSummary, getOrder} = await start({getBonus});
  const loadBonuses = async () => {
    const request = selectBonusRequest(store.getState());
    await run(paymentBonusActions.getBonusRequest(request as NonNullable<typeof request>));
  };
  await change({paymentTypeId: instantCard});
  await loadBonuses();
  expect(getOrder().bonus).toBe('+20');
  // The loaded bonuses stay valid as long as the sum is the same.
  await change({deliveryTypeId: 4, pickup_point_id: 5});
  await change({deliveryTypeId: 3, pickup_point_id: null});
  expect(getOrder().bonus).toBe('+20');
  await change({isSpendingBonuses: true});
  expect(getOrder().bonus).toBe('-500');

  // An order with a promo code has no bonuses. Once the code is removed, the user has to choose
  // again whether to spend them.
  await run(orderDraftActions.validatePromoCodeSuccess('МИНУС'));
  await loadSummary();
  await loadBonuses();
  expect(getOrder().bonus).toBeUndefined();
  await run(orderDraftActions.deletePromoCode());
  await loadSummary();
  expect(getOrder().bonus).toBe('+20');

  await change({isSpendingBonuses: true});
  getBonus.mockResolvedValueOnce({ok: true, status: 200, data: {writeOff: {value: 300}} as never});
  await loadBonuses();
  expect(getOrder().bonus).toBe('-300');
  expect(selectBonus(await change({paymentTypeId: cash}))).toBeUndefined();
  getBonus.mockResolvedValueOnce({ok: false, status: 500} as never);
  await loadBonuses();
  expect(getOrder().bonus).toBeUndefined();
});

test('the invoices of an order are not replaced by a response for another order or by an older response', async () => {
  const replies: Record<string, (data: object) => void> = {};
  const getPayments = jest.fn(
    (orderId, _token, secret = '') =>
      new Promise(resolve => {
        replies[`${orderId}${secret}`] = data => resolve({ok: true, status: 200, data});
      }),
  );
  const {store, run} = await start({getPayments: getPayments as never});
  const {paymentsRequest} = paymentInvoiceActions;
  await run(paymentsRequest({orderId: 5}), paymentsRequest({orderId: 6}));
  await run(paymentsRequest({orderId: 5, secret: '-again'}));
  replies['5-again']?.({paid_items: [{id: 50}]});
  replies['5']?.({items: [{id: 50}]});
  replies['6']?.({items: [{id: 60}]});
  const {payments} = (await run()).order;
  expect(payments[5]?.data).toEqual({unpaid: [], paid: [{id: 50}]});
  expect(payments[6]?.data).toEqual({unpaid: [{id: 60}], paid: []});
  expect(store.getState().order.payments[7]).toBeUndefined();

  // Screens that show the order refetch as soon as there is less to pay.
  const before = store.getState().order.orderRevision;
  await run(paymentsRequest({orderId: 6}));
  replies['6']?.({paid_items: [{id: 60}]});
  expect((await run()).order.orderRevision).toBe(before + 1);
});

const paidInCash = [{items: [{id: cash, title: 'Наличными', selected: true}]}];

test('before a payment, the app loads the unpaid invoices and checks whether the payment method can change', async () => {
  const getOrderPaymentTypes = mockSuccess(paidInCash);
  const {run} = await start({getPayments: mockSuccess({items: [{id: 50}]}), getOrderPaymentTypes});
  const onSuccess = jest.fn();
  await run(paymentInvoiceActions.getPaymentsAndTypesRequest({orderId: 5, onSuccess}));
  expect(onSuccess.mock.calls).toEqual([[{canChange: true, unpaid: [{id: 50}]}]]);
  expect(getOrderPaymentTypes).toHaveBeenCalledWith(5, 'sber_pay');
});

test('a placed order gets another payment method only after the server has accepted it', async () => {
  const changePaymentType = mockClientError();
  const {store, run} = await start({
    getPayments: mockSuccess({items: [{id: 50}]}),
    getOrderPaymentTypes: mockSuccess(paidInCash),
    changePaymentType,
  });
  await run(paymentInvoiceActions.getPaymentsAndTypesRequest({orderId: 5}));
  const getChosen = () =>
    store.getState().order.orderPaymentTypes[5]?.data?.[0]?.items.find(({selected}) => selected);
  const reply = {onSuccess: jest.fn(), onFailure: jest.fn()};
  const request = {orderId: 5, paymentTypeId: instantCard, ...reply};
  await run(paymentInvoiceActions.changePaymentTypeRequest(request));
  expect(getChosen()).toMatchObject({id: cash, name: 'Наличными'});
  expect(reply.onFailure).toHaveBeenCalledTimes(1);
  const getInvoiceKey = () => store.getState().order.payments[5]?.loadedKey;
  expect(getInvoiceKey()).toBe('5');
  changePaymentType.mockResolvedValueOnce({ok: true, status: 200} as never);
  await run(paymentInvoiceActions.changePaymentTypeRequest(request));
  expect(getChosen()).toBeUndefined();
  // The invoices of the old payment method are stale.
  expect(getInvoiceKey()).toBe(STALE);
  expect(reply.onSuccess).toHaveBeenCalledTimes(1);
});

test.each([
  {status: 'counts as successful if the server has saved it', selected: true},
  {status: 'counts as failed if the server still has the old method', selected: false},
])('after a lost response, a change of the payment method $status', async row => {
  const {selected} = row;
  const {run} = await start({
    changePaymentType: mockServerError(),
    getOrderPaymentTypes: mockSuccess([{items: [{id: instantCard, selected}]}]),
  });
  const reply = {onSuccess: jest.fn(), onFailure: jest.fn()};
  const request = {orderId: 5, paymentTypeId: instantCard, ...reply};
  await run(paymentInvoiceActions.changePaymentTypeRequest(request));
  expect(reply.onSuccess).toHaveBeenCalledTimes(selected ? 1 : 0);
  expect(reply.onFailure).toHaveBeenCalledTimes(selected ? 0 : 1);
});

test.each([
  [
    "an invoice can be paid in the bank's app if it is installed",
    true,
    {url: 'u', data: {sdkBankInvoiceId: 'b'}},
    'b',
  ],
  [
    "an invoice can only be paid on the bank's page if no bank app is installed",
    false,
    {url: 'u', data: {sdkBankInvoiceId: 'b'}},
    undefined,
  ],
  [
    'if the server sends no data for the payment of an invoice, the payment counts as failed',
    true,
    undefined,
    null,
  ],
])('%s', async (_case, hasApp, data, bankInvoiceId) => {
  hasAppFor.mockResolvedValue(hasApp);
  const {run} = await start({orderPayment: mockSuccess(data)});
  const reply = {onSuccess: jest.fn(), onFailure: jest.fn()};
  await run(paymentGatewayActions.orderPaymentRequest({paymentId: 50, hash: 'h', ...reply}));
  expect(reply.onSuccess.mock.calls).toEqual(
    bankInvoiceId === null ? [] : [[{gateway: data, bankInvoiceId}]],
  );
  expect(reply.onFailure).toHaveBeenCalledTimes(bankInvoiceId === null ? 1 : 0);
});
