/*
 * Runs `useSelectDelivery` against a test store and checks what a selection does to the order, the
 * user's city, the navigation and the error messages. `start` puts the user in city 1 with
 * delivery type 50 and with services found for an address in city 2, so selecting that address has
 * to change the city first. Some tests hold the server's reply back with `mockPendingCity`, to
 * replace the page or make another choice in the meantime.
 */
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

/**
 * The buttons cover an address, a pickup point without a new address, and an address that is only
 * text. The pickup point needs no city change, so it is applied at once.
 */
const Choice = () => {
  const {selectDelivery} = useSelectDelivery();
  const addressManager = 'ул. Мира, 1';
  return (
    <>
      <Button title="Курьер" onPress={() => selectDelivery({service: {id: 3}, address})} />
      <Button title="Пункт" onPress={() => selectDelivery({service: {id: 10}})} />
      <Button title="Менеджер" onPress={() => selectDelivery({service: {id: 5}, addressManager})} />
    </>
  );
};

const start = (setCity: object) => {
  const {store} = startTestStore({setCity} as never, ...locationBindings);
  const popTo = jest.fn();
  // `useSelectDelivery` returns to the checkout through this global instance, so counting the
  // `popTo` calls shows how often it left the page.
  setInstance({popTo, getCurrentRoute: () => undefined} as never);
  store.dispatch(locationActions.setCitySuccess({id: 1}));
  // 50 matches none of the buttons, so finding it later proves that the order wasn't touched.
  store.dispatch(orderDraftActions.updateOrderData({deliveryTypeId: 50}));
  const loadAddressServices = () => {
    store.dispatch(addressDeliveryActions.addressDeliveryRequest({queryKey: 'Мира', address: {}}));
    // `settlementId` is the city that `useSelectDelivery` compares with the selected one. As 2
    // differs from 1, it calls `setCity` before updating the order.
    store.dispatch(addressDeliveryActions.addressDeliverySuccess({services: {}, settlementId: 2}));
  };
  loadAddressServices();
  return {store, popTo, loadAddressServices};
};

/** Mocks a `setCity` request that stays pending until `reply` is called. */
const mockPendingCity = (response: object) => {
  // The placeholder only satisfies the type checker. The promise runs its callback synchronously,
  // so `resolve` is the real one before `reply` can be called.
  let resolve: (response: object) => void = () => undefined;
  const answered = new Promise<object>(done => {
    resolve = done;
  });
  const reply = () =>
    act(async () => {
      // Flushing inside `act` lets the store and the components finish reacting to the reply
      // before the test checks them.
      resolve(response);
      await flushPromises();
    });
  return {setCity: jest.fn(() => answered), reply};
};

// `pagesClosed` and `errors` mirror each other: a confirmed change leaves the page once without a
// message, and a failed one stays and shows one message.
test.each([
  {
    title: 'selecting an address in another city also changes the city',
    button: 'Курьер',
    setCity: mockSuccess({name: 'Берёзовский'}),
    order: {deliveryTypeId: 3},
    cityId: 2,
    pagesClosed: 1,
    errors: 0,
  },
  {
    title: "an address in another city isn't saved if the server can't change the city",
    button: 'Курьер',
    setCity: mockClientError(),
    order: {deliveryTypeId: 50},
    cityId: 1,
    pagesClosed: 0,
    errors: 1,
  },
  {
    title:
      'selecting an address in another city also changes the city if a manager has to arrange the delivery',
    button: 'Менеджер',
    setCity: mockSuccess({name: 'Берёзовский'}),
    order: {deliveryTypeId: 5},
    cityId: 2,
    pagesClosed: 1,
    errors: 0,
  },
])('$title', async ({button, setCity, order, cityId, pagesClosed, errors}) => {
  const {store, popTo} = start(setCity);
  renderInApp(<Choice />, {store});
  await press(button);
  expect(getSelectedCityId(store.getState())).toBe(cityId);
  expect(orderSelector(store.getState())).toMatchObject(order);
  expect(popTo).toHaveBeenCalledTimes(pagesClosed);
  expect(store.getState().stuff.toastMessages).toHaveLength(errors);
});

test.each([
  {
    title:
      'an address in another city is saved, even if the user goes back while the city is changing',
    presses: [],
    order: {deliveryTypeId: 3, userDeliveryAddress: address},
    cityId: 2,
  },
  {
    title: 'if the user selects a pickup point while the city is changing, the old city stays',
    presses: ['Пункт'],
    order: {deliveryTypeId: 10},
    cityId: 1,
  },
])('$title', async expected => {
  const {setCity, reply} = mockPendingCity({ok: true, status: 200, data: {}});
  const {store, popTo} = start(setCity);
  const {rerender} = renderInApp(<Choice key="address" />, {store});
  // The city request is now pending, so the order still has type 50.
  await press('Курьер');
  // The address screens close, which clears the delivery services found for the new address.
  rerender(<Choice key="delivery" />);
  // `updateOrder` then no longer finds the services it started with, and saves the order fields
  // without them.
  store.dispatch(addressDeliveryActions.clearNewDeliveryTypes());
  await press(...expected.presses);
  await reply();
  expect(getSelectedCityId(store.getState())).toBe(expected.cityId);
  expect(orderSelector(store.getState())).toMatchObject(expected.order);
  // The new `key` has unmounted the page that sent the request, so its `leave` doesn't run. Only
  // pressing the pickup point calls `popTo`: 0 calls in the first case, 1 in the second.
  expect(popTo).toHaveBeenCalledTimes(expected.presses.length);
});

test("if the user selects an address in another city twice and the city can't be changed, the address isn't saved", async () => {
  const {setCity, reply} = mockPendingCity({ok: false, status: 500});
  const {store, popTo, loadAddressServices} = start(setCity);
  const {rerender} = renderInApp(<Choice key="first" />, {store});
  await press('Менеджер');
  rerender(<Choice key="second" />);
  // Finds the services again, so the second selection also has city 2 as its target.
  loadAddressServices();
  await press('Менеджер');
  // Every call of the mock returns the same promise, so one reply settles whatever requests are
  // waiting.
  await reply();
  expect(getSelectedCityId(store.getState())).toBe(1);
  expect(orderSelector(store.getState()).deliveryTypeId).toBe(50);
  expect(popTo).not.toHaveBeenCalled();
});
