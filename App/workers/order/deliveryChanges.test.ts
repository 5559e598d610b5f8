import type {Api} from 'App/api/Api';
import type {DeliveryAddress} from 'App/api/methods/v4/delivery';
import type {UserDeliveryAddress} from 'App/api/records/delivery';
import {locationActions} from 'App/store/location';
import {addressDeliveryActions, selectAddressDelivery} from 'App/store/order/addressDelivery';
import {deliveryActions} from 'App/store/order/delivery';
import {
  deliveryTypesSelector,
  selectDeliveryByType,
  selectDeliveryTypesRequest,
} from 'App/store/order/deliveryChoices';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {extraServiceActions} from 'App/store/order/extraServices';
import {selectShipmentServiceRequest, shipmentServiceSelector} from 'App/store/order/shipments';
import {startTestStore} from 'App/workers/testStore';
import {orderBindings} from './orderBindings';

const CHANGES = 300;
const COURIER = 1;

/** Returns a random number generator with a seed, so that a failure can be reproduced. */
const startRandom = (seed: number) => (end: number) => {
  seed = (Math.imul(seed, 1103515245) + 12345) & 0x7fffffff;
  return (seed >> 8) % end;
};

const toHouse = (number: number): UserDeliveryAddress => ({
  unrestricted_value: `дом ${number}`,
  address_coords: {latitude: `${50 + number}`, longitude: '60'},
});
const toAddress = ({unrestricted_value, address_coords}: UserDeliveryAddress): DeliveryAddress => ({
  address: unrestricted_value,
  coords: `${address_coords?.latitude},${address_coords?.longitude}`,
});

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([1, 2, 3, 4])(
  'after random changes and late responses, all delivery data belongs to the current order (seed %s)',
  async seed => {
    const random = startRandom(seed);
    /** Responds after a random delay. One in six requests fails. */
    const respond = async (data: unknown) => {
      await new Promise(resolve => setTimeout(resolve, random(60)));
      return random(6) ? {ok: true, status: 200, data} : {ok: false, problem: 'TIMEOUT_ERROR'};
    };
    const service = {type: 'address', code: 'dpd', shipment_keys: {unified: 'united.2'}};
    // Each response contains the parameters of its request, so that stale data is recognisable.
    const api = {
      getDeliveryTypes: (cityId: number) =>
        respond({
          items: [
            {id: COURIER, name: `город ${cityId}`, items: {_3: {...service, id: 3}}},
            {id: 0, name: `город ${cityId}`, items: {_50: {...service, id: 50}}},
          ],
        }),
      getDeliveryBlocks: () => respond({}),
      getFullAddressSuggestions: (text: string) => respond({suggestions: [{data: {value: text}}]}),
      getAddressDelivery: ({address}: DeliveryAddress) =>
        respond({
          items: [{id: COURIER, items: [{...service, id: 17, name: address}]}],
          _meta: {delivery_kladr_id: address},
        }),
      getShipmentService: ({settlementId, company}: {settlementId: number; company: string}) =>
        respond({
          service: [{shipment_key: 'united.2', items: [{id: settlementId, name: company}]}],
        }),
    };
    const {store} = startTestStore(api as unknown as Partial<Api>, ...orderBindings);
    const {dispatch} = store;
    let triedAddress = toHouse(0);

    const changes = [
      () => dispatch(locationActions.setCitySuccess({id: 1 + random(3)})),
      () => {
        triedAddress = toHouse(random(5));
        const address = toAddress(triedAddress);
        const queryKey = String(address.address);
        dispatch(addressDeliveryActions.addressDeliveryRequest({queryKey, address}));
      },
      () => dispatch(addressDeliveryActions.clearNewDeliveryTypes()),
      () => {
        const order = random(4)
          ? {deliveryTypeId: 17, userDeliveryAddress: triedAddress}
          : {deliveryTypeId: 5, userDeliveryAddress: null};
        dispatch(addressDeliveryActions.acceptNewAddress(order));
      },
      () => {
        const userDeliveryAddress = random(3) ? toHouse(random(5)) : null;
        dispatch(orderDraftActions.updateOrderData({userDeliveryAddress}));
      },
      () => {
        const deliveryTypeId = [3, 17, 50][random(3)];
        dispatch(orderDraftActions.updateOrderData({deliveryTypeId}));
      },
      () => {
        const request = selectShipmentServiceRequest(store.getState());
        if (request) {
          dispatch(extraServiceActions.shipmentServiceRequest(request));
        }
      },
      () => random(5) || dispatch(orderDraftActions.createOrderData({})),
    ];

    /** Refetches the delivery methods when their query key changes, as the screen does. */
    const keepInStep = () => {
      const request = selectDeliveryTypesRequest(store.getState());
      const {pendingKey, loadedKey} = store.getState().order.deliveryTypes;
      if ((pendingKey ?? loadedKey) !== request.queryKey) {
        dispatch(deliveryActions.deliveryTypesRequest(request));
      }
    };

    let completeCount = 0;
    for (let change = 0; change < CHANGES; change++) {
      changes[random(changes.length)]?.();
      keepInStep();
      await jest.advanceTimersByTimeAsync(random(40));
      const state = store.getState();
      const cityId = state.location.selectedCity.id;
      const {userDeliveryAddress, delivery_kladr_id} = orderSelector(state);
      const house = userDeliveryAddress?.unrestricted_value;
      const names = (deliveryTypesSelector(state) ?? []).map(({name}) => name);
      expect(names.filter(name => name !== `город ${cityId}`)).toEqual([]);
      expect([undefined, house]).toContain(delivery_kladr_id);
      expect([undefined, house]).toContain(selectAddressDelivery(state)?.kladrId);
      const offered = Object.values(selectDeliveryByType(state, COURIER)?.items ?? {});
      const isTrying = !!state.order.newAddressDelivery.data;
      expect([undefined, isTrying ? triedAddress.unrestricted_value : house]).toContain(
        offered[0]?.name,
      );
      for (const {items} of shipmentServiceSelector(state)) {
        expect(items?.[0]?.id).toBe(cityId);
      }
      completeCount += names.length && delivery_kladr_id ? 1 : 0;
    }
    // Make sure that the delivery data was complete often enough for the test to prove something.
    expect(completeCount).toBeGreaterThan(CHANGES / 10);
  },
);
