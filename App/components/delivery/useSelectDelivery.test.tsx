import {press, renderInApp} from 'App/components/renderInApp';
import {Button} from 'App/components/ui/buttons/Button';
import {setInstance} from 'App/navigation/navigationHandle';
import {getSelectedCityId, locationActions} from 'App/store/location';
import {addressDeliveryActions} from 'App/store/order/addressDelivery';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {locationBindings} from 'App/workers/location/location';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act} from '@testing-library/react-native';
import {useSelectDelivery} from './useSelectDelivery';

const address = {street: 'Мира', house_num: '1', settlement_id: 2};

const Choice = () => {
  const {takeDelivery} = useSelectDelivery();
  const addressManager = 'ул. Мира, 1';
  return (
    <>
      <Button title="Курьер" onPress={() => takeDelivery({service: {id: 3}, address})} />
      <Button title="Пункт" onPress={() => takeDelivery({service: {id: 10}})} />
      <Button title="Менеджер" onPress={() => takeDelivery({service: {id: 5}, addressManager})} />
    </>
  );
};

const start = (setCity: object) => {
  const {store} = startTestStore({setCity} as never, ...locationBindings);
  const popTo = jest.fn();
  setInstance({popTo, getCurrentRoute: () => undefined} as never);
  store.dispatch(locationActions.setCitySuccess({id: 1}));
  store.dispatch(orderDraftActions.updateOrderData({deliveryTypeId: 50}));
  const tryAddress = () => {
    store.dispatch(addressDeliveryActions.addressDeliveryRequest({queryKey: 'Мира', address: {}}));
    store.dispatch(addressDeliveryActions.addressDeliverySuccess({services: {}, settlementId: 2}));
  };
  tryAddress();
  return {store, popTo, tryAddress};
};

/** Mocks a `setCity` request that stays pending until `reply` is called. */
const hold = (response: object) => {
  let resolve: (response: object) => void = () => undefined;
  const answered = new Promise<object>(done => {
    resolve = done;
  });
  const reply = () =>
    act(async () => {
      resolve(response);
      await flushPromises();
    });
  return {setCity: jest.fn(() => answered), reply};
};

test.each([
  {
    why: 'agrees',
    setCity: mockSuccess({name: 'Берёзовский'}),
    order: {deliveryTypeId: 3},
    cityId: 2,
  },
  {why: 'refuses', setCity: mockClientError(), order: {deliveryTypeId: 50}, cityId: 1},
  {
    why: 'agrees',
    way: 'Менеджер',
    setCity: mockSuccess({name: 'Берёзовский'}),
    order: {deliveryTypeId: 5},
    cityId: 2,
  },
])(
  'an address in a neighbouring town takes its city along when the server $why, or stays out',
  async ({way = 'Курьер', setCity, order, cityId}) => {
    const {store, popTo} = start(setCity);
    renderInApp(<Choice />, {store});
    await press(way);
    expect(getSelectedCityId(store.getState())).toBe(cityId);
    expect(orderSelector(store.getState())).toMatchObject(order);
    expect(popTo).toHaveBeenCalledTimes(cityId === 2 ? 1 : 0);
    expect(store.getState().stuff.toastMessages).toHaveLength(cityId === 2 ? 0 : 1);
  },
);

test.each([
  {next: 'waits', presses: [], order: {deliveryTypeId: 3, userDeliveryAddress: address}, cityId: 2},
  {next: 'takes a point here', presses: ['Пункт'], order: {deliveryTypeId: 10}, cityId: 1},
])('an order whose buyer goes back too early and $next is in one city', async expected => {
  const {setCity, reply} = hold({ok: true, status: 200, data: {}});
  const {store, popTo} = start(setCity);
  const {rerender} = renderInApp(<Choice key="address" />, {store});
  await press('Курьер');
  // The address screens close, which clears the delivery services found for the new address.
  rerender(<Choice key="delivery" />);
  store.dispatch(addressDeliveryActions.clearNewDeliveryTypes());
  await press(...expected.presses);
  await reply();
  expect(getSelectedCityId(store.getState())).toBe(expected.cityId);
  expect(orderSelector(store.getState())).toMatchObject(expected.order);
  expect(popTo).toHaveBeenCalledTimes(expected.presses.length);
});

test('an address whose city is on its way already comes with it, or stays out', async () => {
  const {setCity, reply} = hold({ok: false, status: 500});
  const {store, popTo, tryAddress} = start(setCity);
  const {rerender} = renderInApp(<Choice key="first" />, {store});
  await press('Менеджер');
  rerender(<Choice key="second" />);
  tryAddress();
  await press('Менеджер');
  await reply();
  expect(getSelectedCityId(store.getState())).toBe(1);
  expect(orderSelector(store.getState()).deliveryTypeId).toBe(50);
  expect(popTo).not.toHaveBeenCalled();
});
