import type {Api} from 'App/api/Api';
import type {DeliveryCategory} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import {locationActions} from 'App/store/location';
import {addressDeliveryActions, selectAddressDelivery} from 'App/store/order/addressDelivery';
import type {OrderChoices} from 'App/store/order/choices';
import {deliveryActions} from 'App/store/order/delivery';
import {
  deliveryTypesSelector,
  selectDeliveryByType,
  selectDeliveryTypeById,
  selectDeliveryTypesRequest,
} from 'App/store/order/deliveryChoices';
import {selectDeliveryScope} from 'App/store/order/deliveryScope';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {extraServiceActions} from 'App/store/order/extraServices';
import {
  organizerActions,
  selectJPOrganizerRequest,
  selectJPOrganizers,
} from 'App/store/order/organizers';
import {paymentCardActions} from 'App/store/order/paymentCards';
import {pickupPointActions, selectSavedPickupPoints} from 'App/store/order/pickupPoints';
import {selectShipmentServiceRequest, shipmentServiceSelector} from 'App/store/order/shipments';
import {summaryActions} from 'App/store/order/summary';
import {
  flushPromises,
  mockClientError,
  mockServerError,
  mockSuccess,
  startTestStore,
} from 'App/workers/testStore';
import {orderBindings} from './orderBindings';

const COURIER = 1;
const house = {unrestricted_value: 'г Омск, ул Мира, д 1', address_coords: at('55.1', '73.2')};
const other = {unrestricted_value: 'г Омск, ул Мира, д 9', address_coords: at('55.2', '73.2')};
function at(latitude: string, longitude: string) {
  return {latitude, longitude};
}

const courier = (...ids: number[]): DeliveryCategory => ({
  id: COURIER,
  is_enabled: true,
  items: Object.fromEntries(ids.map(id => [`_${id}`, {id, type: 'address', code: 'dpd'}])),
});
const ofCity = (...categories: DeliveryCategory[]) =>
  mockSuccess({items: categories, _data: {is_jp_request_available: true}});
const ofAddress = (id: number, kladr = `kladr-${id}`) => ({
  items: [{...courier(id), items: [{id, type: 'address', code: 'dpd'}]}],
  _meta: {delivery_kladr_id: kladr, settlement_id: 7},
});

/** Mock API method. The test sends its responses with `reply`, in any order. */
const createPendingMethod = () => {
  const replies: ((data: unknown) => void)[] = [];
  const method = jest.fn(
    () =>
      new Promise(resolve => {
        replies.push(data => resolve({ok: true, status: 200, data}));
      }),
  );
  return {method: method as never, reply: (call: number, data: unknown) => replies[call]?.(data)};
};

const start = (api: Partial<Api>) => {
  const {store, types, actions} = startTestStore(api, ...orderBindings);
  const run = async (...sent: Parameters<typeof store.dispatch>[0][]) => {
    for (const action of sent) {
      store.dispatch(action);
    }
    for (let turn = 0; turn < 4; turn++) {
      await flushPromises();
    }
    return store.getState();
  };
  const setCity = (id: number) => locationActions.setCitySuccess({id});
  const loadMethods = () =>
    run(deliveryActions.deliveryTypesRequest(selectDeliveryTypesRequest(store.getState())));
  const getIds = () =>
    deliveryTypesSelector(store.getState())?.map(({items}) => Object.keys(items ?? {}));
  store.dispatch(setCity(7));
  return {store, types, actions, run, setCity, loadMethods, getIds};
};

test('after the user changes the city or starts a new checkout, the old delivery methods are not shown', async () => {
  const {method, reply} = createPendingMethod();
  const {run, setCity, loadMethods, getIds} = start({getDeliveryTypes: method});
  await loadMethods();
  await run(setCity(8));
  reply(0, {items: [courier(3)]});
  await run();
  expect(getIds()).toBeUndefined();
  await loadMethods();
  reply(1, {items: [courier(4)]});
  await run();
  expect(getIds()).toEqual([['_4']]);
  await run(orderDraftActions.createOrderData({}));
  expect(getIds()).toBeUndefined();
});

test.each<[string, OrderChoices, boolean]>([
  [
    'after a change of the postal code, the prices for postal delivery reload',
    {userDeliveryAddress: {...house, postal_code: '644002'}},
    true,
  ],
  [
    "after a change of the flat number, the prices for postal delivery don't reload",
    {userDeliveryAddress: {...house, postal_code: '644001', flat_num: '5'}},
    false,
  ],
  [
    "after the address's KLADR id has loaded, the prices for postal delivery don't reload",
    {delivery_kladr_id: 'kladr'},
    false,
  ],
])('%s', async (_case, order, reloads) => {
  const {store, run} = start({});
  const userDeliveryAddress = {...house, postal_code: '644001'};
  const byMail = {deliveryTypeId: Constants.deliveryRecalculateType[0], userDeliveryAddress};
  await run(orderDraftActions.updateOrderData(byMail));
  const before = selectDeliveryTypesRequest(store.getState());
  const {queryKey, postalCode} = selectDeliveryTypesRequest(
    await run(orderDraftActions.updateOrderData(order)),
  );
  expect(queryKey !== before.queryKey).toBe(reloads);
  expect(postalCode !== before.postalCode).toBe(reloads);
});

test('an address that the user has not accepted yet changes neither the order nor its delivery services', async () => {
  const {method, reply} = createPendingMethod();
  const {store, run, loadMethods, getIds} = start({
    getDeliveryTypes: ofCity(courier(3, 5)),
    getAddressDelivery: method,
  });
  await loadMethods();
  await run(orderDraftActions.updateOrderData({deliveryTypeId: 3}));
  const before = orderSelector(store.getState());
  const tryOut = (queryKey: string) =>
    run(addressDeliveryActions.addressDeliveryRequest({queryKey, address: {}}));
  const getTried = () => Object.keys(selectDeliveryByType(store.getState(), COURIER)?.items ?? {});

  await tryOut('first');
  reply(0, ofAddress(17));
  await run();
  expect(getTried()).toEqual(['_5', '_17']);
  expect(getIds()).toEqual([['_3', '_5']]);

  // The first address's services aren't offered for the second address.
  await tryOut('second');
  expect(getTried()).toEqual(['_3', '_5']);
  await run(addressDeliveryActions.clearNewDeliveryTypes());
  reply(1, ofAddress(32));
  await run();
  expect(getTried()).toEqual(['_3', '_5']);
  expect(orderSelector(store.getState())).toBe(before);
});

test("the delivery services of a city don't replace those that have loaded for the order's address", async () => {
  const {store, run, setCity, loadMethods, getIds} = start({
    getDeliveryTypes: ofCity(courier(3)),
    getAddressDelivery: mockSuccess(ofAddress(17)),
  });
  await loadMethods();
  await run(orderDraftActions.updateOrderData({deliveryTypeId: 3, check_ready: '5,6'}));
  await run(addressDeliveryActions.addressDeliveryRequest({queryKey: 'house', address: {}}));
  await run(
    addressDeliveryActions.acceptNewAddress({deliveryTypeId: 17, userDeliveryAddress: house}),
  );
  expect(getIds()).toEqual([['_17']]);
  expect(orderSelector(store.getState()).delivery_kladr_id).toBe('kladr-17');
  // After a change of the delivery method, the user is asked again whether to include items from
  // earlier orders.
  expect(orderSelector(store.getState()).check_ready).toBeUndefined();

  // The new address is in another city. While the city's services load, the chosen service stays
  // selected.
  await run(setCity(8));
  expect(selectDeliveryTypeById(store.getState())?.id).toBe(17);
  await loadMethods();
  expect(getIds()).toEqual([['_17']]);

  // Adding a flat number keeps the KLADR id of the house. Another house clears it.
  await run(orderDraftActions.updateOrderData({userDeliveryAddress: {...house, flat_num: '5'}}));
  expect(orderSelector(store.getState()).delivery_kladr_id).toBe('kladr-17');
  await run(orderDraftActions.updateOrderData({userDeliveryAddress: other}));
  expect(orderSelector(store.getState()).delivery_kladr_id).toBeUndefined();
  expect(getIds()).toEqual([['_3']]);
});

test('delivery services load only once per address of an order, and a late response for the old address is ignored', async () => {
  const {method, reply} = createPendingMethod();
  const getFullAddressSuggestions = mockSuccess({
    suggestions: [{unrestricted_value: 'ул Мира', data: {house_kladr_id: 'h'}}],
  });
  const {store, run, loadMethods, types} = start({
    getDeliveryTypes: ofCity(courier(3)),
    getAddressDelivery: method,
    getFullAddressSuggestions,
  });
  await run(orderDraftActions.updateOrderData({userDeliveryAddress: house}));
  await loadMethods();
  await loadMethods();
  expect(method).toHaveBeenCalledTimes(1);
  expect(method).toHaveBeenCalledWith(
    expect.objectContaining({house_kladr_id: 'h', coords: '55.1,73.2'}),
  );
  await run(orderDraftActions.updateOrderData({userDeliveryAddress: other}));
  reply(0, ofAddress(17));
  const state = await run();
  expect(selectAddressDelivery(state)).toBeUndefined();
  expect(orderSelector(store.getState())).toEqual({userDeliveryAddress: other});
  expect(types()).not.toContain('ADDRESS_SUCCESS');

  await loadMethods();
  reply(1, ofAddress(32));
  expect(selectAddressDelivery(await run())?.kladrId).toBe('kladr-32');
  expect(orderSelector(store.getState())).toMatchObject({
    delivery_kladr_id: 'kladr-32',
    dadata_info: {house_kladr_id: 'h'},
  });
});

test('for an address without coordinates, delivery services are requested by its text', async () => {
  const getAddressDelivery = mockSuccess(ofAddress(17));
  const {run, loadMethods} = start({
    getDeliveryTypes: ofCity(courier(3)),
    getAddressDelivery,
    getFullAddressSuggestions: mockSuccess({suggestions: []}),
  });
  const {unrestricted_value: text} = house;
  await run(orderDraftActions.updateOrderData({userDeliveryAddress: {unrestricted_value: text}}));
  await loadMethods();
  expect(getAddressDelivery).toHaveBeenCalledWith(
    expect.objectContaining({address: text, coords: undefined}),
  );
});

test('delivery that a manager arranges can be selected like any other delivery method', async () => {
  const {store, run, loadMethods} = start({getDeliveryTypes: ofCity({id: 5, name: 'Менеджер'})});
  await loadMethods();
  await run(orderDraftActions.updateOrderData({deliveryTypeId: 5}));
  expect(selectDeliveryTypeById(store.getState())).toMatchObject({code: 'manager', cost: null});
});

test('organisers of joint purchases appear as an additional delivery method and load page by page', async () => {
  const page = (...ids: number[]) => ({
    ok: true,
    status: 200,
    data: {
      items: ids.map(id => ({id})),
      _meta: {pageCount: 2},
      _data: {delivery_block: {name: 'Гурбор'}, min_delivery_date: '2025-03-05'},
    },
  });
  const jpOrganizer = jest.fn(async (_city, _sum, number = 1) =>
    number === 1 ? page(1, 2) : page(3),
  );
  const {store, run, setCity, loadMethods} = start({
    getDeliveryTypes: ofCity(courier(3)),
    jpOrganizer: jpOrganizer as never,
  });
  const loadOrganizers = (number?: number) =>
    run(
      organizerActions.jpOrganizerRequest({
        ...selectJPOrganizerRequest(store.getState()),
        page: number,
      }),
    );
  await loadMethods();
  await loadOrganizers();
  await loadOrganizers(2);
  expect(selectJPOrganizers(store.getState()).map(({id}) => id)).toEqual([1, 2, 3]);
  expect(deliveryTypesSelector(store.getState())?.at(-1)).toMatchObject({
    isJP: true,
    name: 'Гурбор',
    date: '05.03.2025',
  });
  await run(setCity(8));
  expect(selectJPOrganizers(store.getState())).toEqual([]);
});

test('organisers load even if the server sends null instead of details about their deliveries', async () => {
  const {store, run, loadMethods} = start({
    getDeliveryTypes: ofCity(courier(3)),
    jpOrganizer: mockSuccess({items: [{id: 1}], _data: {delivery_block: null}} as never),
  });
  await loadMethods();
  await run(organizerActions.jpOrganizerRequest(selectJPOrganizerRequest(store.getState())));
  expect(selectJPOrganizers(store.getState())).toEqual([{id: 1}]);
});

test('extra services of a delivery load after the warehouses are known, and disappear if the delivery method changes', async () => {
  const services = [{shipment_key: 'united.2', items: [{id: 1}]}];
  const getShipmentService = mockSuccess({service: services});
  const withKeys = courier();
  withKeys.items = {
    _3: {id: 3, type: 'address', code: 'dpd', shipment_keys: {unified: 'united.2'}},
  };
  const {store, run, loadMethods} = start({
    getDeliveryTypes: ofCity(withKeys),
    getShipmentService,
  });
  await loadMethods();
  await run(orderDraftActions.updateOrderData({deliveryTypeId: 3}));
  await run(summaryActions.orderConditionRequest({queryKey: 'city 7'}));
  const request = selectShipmentServiceRequest(store.getState());
  await run(extraServiceActions.shipmentServiceRequest(request as NonNullable<typeof request>));
  expect(getShipmentService).not.toHaveBeenCalled();
  await run(summaryActions.orderConditionSuccess({stock_ids: [2]}));
  expect(getShipmentService).toHaveBeenCalledWith(
    expect.objectContaining({settlementId: 7, stockIds: [2], shipmentKeys: 'united.2'}),
  );
  expect(shipmentServiceSelector(store.getState())).toEqual(services);
  await run(orderDraftActions.updateOrderData({deliveryTypeId: 4}));
  expect(shipmentServiceSelector(store.getState())).toEqual([]);
});

test.each([
  ['disappears after the server has deleted it', mockSuccess(), [411], 0],
  ["stays if the server can't delete it", mockClientError(), [410, 411], 1],
  ['disappears if it was deleted but the response was lost', mockServerError(), [411], 0],
])('a saved pickup point %s', async (_case, deleteSavedPickupPoint, left, messages) => {
  const known = mockSuccess({list: [{id: 410}, {id: 411}]});
  const {run, store} = start({
    getSavedPickupPoints: mockSuccess({list: left.map(id => ({id}))}).mockImplementationOnce(known),
    deleteSavedPickupPoint: deleteSavedPickupPoint as never,
  });
  const queryKey = selectDeliveryScope(store.getState());
  await run(pickupPointActions.getSavedPickupPointsRequest({queryKey, settlementId: 7}));
  const remove = pickupPointActions.deleteSavedPickupPointRequest(410);
  const state = await run(remove, remove);
  expect(deleteSavedPickupPoint).toHaveBeenCalledTimes(1);
  expect(selectSavedPickupPoints(state).map(({id}) => id)).toEqual(left);
  expect(state.stuff.toastMessages).toHaveLength(messages);
});

test('a saved pickup point or card that is deleted while its list is loading does not reappear', async () => {
  const points = createPendingMethod();
  const cards = createPendingMethod();
  const {run} = start({
    getSavedPickupPoints: points.method,
    deleteSavedPickupPoint: mockSuccess() as never,
    getPaymentCards: cards.method,
    deletePaymentCard: mockSuccess() as never,
  });
  await run(
    pickupPointActions.getSavedPickupPointsRequest({queryKey: 'a', settlementId: 7}),
    paymentCardActions.getPaymentCardsRequest({queryKey: 'a'}),
    pickupPointActions.deleteSavedPickupPointRequest(410),
    paymentCardActions.deletePaymentCardRequest({card: 'mir'}),
  );
  points.reply(0, {list: [{id: 410}, {id: 411}]});
  points.reply(1, {list: [{id: 411}]});
  cards.reply(0, [{card: 'mir'}, {card: 'visa'}]);
  cards.reply(1, [{card: 'visa'}]);
  const {savedPickupPoints, paymentCards} = (await run()).order;
  expect(savedPickupPoints).toMatchObject({loadedKey: 'a', data: [{id: 411}]});
  expect(paymentCards).toMatchObject({loadedKey: 'a', data: [{card: 'visa'}]});
});
