import type {DeliveryAddress} from 'App/api/methods/v4/delivery';
import {press, renderInApp} from 'App/components/renderInApp';
import {setInstance} from 'App/navigation/navigationHandle';
import {daDataActions} from 'App/store/daData';
import {locationActions} from 'App/store/location';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
// Import the lazily loaded sagas here, so that the tests don't wait for them.
import 'App/workers/location/daData';
import {daDataBindings} from 'App/workers/location/daDataBindings';
import 'App/workers/order/addressDelivery';
import {orderBindings} from 'App/workers/order/orderBindings';
import {startTestStore} from 'App/workers/testStore';
import {act, screen, waitFor} from '@testing-library/react-native';
import {PlacePanel} from './PlacePanel';
import {useSelectedPlace} from './useSelectedPlace';

const Page = () => <PlacePanel selectedPlace={useSelectedPlace()} isMoving={false} />;

const toHouse = (house: string) => ({
  unrestricted_value: `г Омск, ул Мира, д ${house}`,
  data: {street: 'Мира', house, geo_lat: `55.${house}`, geo_lon: '73'},
});
/** Couriers deliver only to even house numbers. */
const getServices = ({address = ''}: DeliveryAddress) =>
  [5, ...(/[02468]$/.test(address) ? [3] : [])].map(id => ({id}));

/** Renders the panel. Responses arrive when the test calls `answer`. */
const open = () => {
  const pendingResponses: Record<string, () => void> = {};
  const createResponse = <Data,>(name: string, data: Data) =>
    new Promise(resolve => {
      pendingResponses[name] = () => resolve({ok: true, status: 200, data});
    });
  const api = {
    getAddress: ({latitude}: {latitude: number}) =>
      createResponse(`house ${latitude}`, toHouse(String(latitude))),
    getAddressDelivery: (address: DeliveryAddress) =>
      createResponse(`services ${address.address?.split(' ').at(-1)}`, {
        items: [{id: 1, items: getServices(address)}],
      }),
  };
  const {store} = startTestStore(api as never, ...daDataBindings, ...orderBindings);
  const navigation = {push: jest.fn(), popTo: jest.fn(), getCurrentRoute: jest.fn()};
  setInstance(navigation as never);
  store.dispatch(orderDraftActions.updateOrderData({deliveryTypeId: 50, pickup_point_id: 7}));
  const {unmount} = renderInApp(<Page />, {store});
  const waitForRequest = (name: string) =>
    waitFor(() => expect(Object.keys(pendingResponses)).toContain(name));
  const pointTo = async (lat: number) => {
    act(() => void store.dispatch(daDataActions.addressRequest({point: {lat, lon: 73}})));
    await waitForRequest(`house ${lat}`);
  };
  const answer = async (...names: string[]) => {
    for (const name of names) {
      await waitForRequest(name);
      await act(async () => pendingResponses[name]?.());
    }
  };
  return {store, navigation, pointTo, answer, unmount};
};

test.each([
  {data: 'address', answers: ['house 12', 'house 13', 'services 13']},
  {
    data: 'delivery services',
    first: ['house 12'],
    answers: ['house 13', 'services 12', 'services 13'],
  },
])(
  'after the map has moved to another place, a late response with the $data of the previous place is ignored',
  async ({first = [], answers}) => {
    const {store, navigation, pointTo, answer, unmount} = open();
    await pointTo(12);
    await answer(...first);
    if (first.length) {
      await waitFor(() => screen.getByDisplayValue(/д 12/));
    }
    await pointTo(13);
    screen.getByDisplayValue('Ищем адрес…');
    await answer(...answers);
    screen.getByDisplayValue('г Омск, ул Мира, д 13');
    expect(orderSelector(store.getState()).pickup_point_id).toBe(7);
    await press('Продолжить с менеджером');
    expect(orderSelector(store.getState())).toMatchObject({
      deliveryTypeId: 5,
      addressManager: 'г Омск, ул Мира, д 13',
    });
    expect(orderSelector(store.getState()).pickup_point_id).toBeUndefined();
    expect(navigation.popTo).toHaveBeenCalledWith('OrderSteps');
    unmount();
    expect(store.getState().daData.address).toEqual({});
  },
);

test("selecting a place on the map leads to the address details, and doesn't change the order yet", async () => {
  const {store, navigation, pointTo, answer, unmount} = open();
  const before = orderSelector(store.getState());
  await pointTo(12);
  await answer('house 12', 'services 12');
  await press('Привезти сюда');
  expect(navigation.push).toHaveBeenCalledWith('AddressDetails');
  unmount();
  expect(orderSelector(store.getState())).toEqual(before);
  expect(store.getState().order.newAddressDelivery).toEqual({});
});

test("if the user typed an address for an organiser's delivery, the map looks it up in the selected city only", async () => {
  const getFullAddressSuggestions = jest.fn(async (..._query: unknown[]) => ({
    ok: true as const,
    status: 200,
    data: {suggestions: [toHouse('12')]},
  }));
  const {store} = startTestStore({getFullAddressSuggestions}, ...daDataBindings);
  store.dispatch(locationActions.setCitySuccess({id: 9, name: 'Омск', kladr_id: 55}));
  const userDeliveryAddress = {street: 'ул Мира', house_num: '12', jp_delivery_address_id: 6};
  store.dispatch(orderDraftActions.updateOrderData({userDeliveryAddress}));
  renderInApp(<Page />, {store});
  await waitFor(() => screen.getByDisplayValue('г Омск, ул Мира, д 12'));
  expect(getFullAddressSuggestions).toHaveBeenCalledWith('Омск, ул Мира, 12', [{kladr_id: 55}]);
});
