/*
 * Checks that `useTakeDelivery` keeps the order and the user's city in step when the new address
 * is in another city. Each case starts in city 1 with delivery type 50, presses one button and
 * then compares the store, the navigation and the messages with the server's answer.
 */
import {press, renderInApp} from 'App/components/renderInApp';
import {Button} from 'App/components/ui/buttons/Button';
import {setInstance} from 'App/navigation/navigationHandle';
import {getSelectedCityId, locationActions} from 'App/store/location';
import {addressDeliveryActions} from 'App/store/order/addressDelivery';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {locationBindings} from 'App/workers/location/location';
import {answer, refuse, startTestStore} from 'App/workers/testStore';
import {useTakeDelivery} from './useTakeDelivery';

const address = {street: 'Мира', house_num: '1', settlement_id: 2};

const Choice = () => {
  const {takeDelivery} = useTakeDelivery();
  const addressManager = 'ул. Мира, 1';
  return (
    <>
      <Button title="Курьер" onPress={() => takeDelivery({service: {id: 3}, address})} />
      <Button title="Менеджер" onPress={() => takeDelivery({service: {id: 5}, addressManager})} />
    </>
  );
};

// Cases without `way` press the courier button. On a refusal, both the old type 50 and the old
// city 1 must remain.
test.each([
  {why: 'agrees', setCity: answer({name: 'Берёзовский'}), order: {deliveryTypeId: 3}, cityId: 2},
  {why: 'refuses', setCity: refuse(), order: {deliveryTypeId: 50}, cityId: 1},
  {
    why: 'agrees',
    way: 'Менеджер',
    setCity: answer({name: 'Берёзовский'}),
    order: {deliveryTypeId: 5},
    cityId: 2,
  },
])(
  'an address in a neighbouring town takes its city along when the server $why, or stays out',
  async ({way = 'Курьер', setCity, order, cityId}) => {
    const {store} = startTestStore({setCity}, ...locationBindings);
    const popTo = jest.fn();
    // Replaces the navigation, so that returning to an earlier page is only counted.
    setInstance({popTo, getCurrentRoute: () => undefined} as never);
    store.dispatch(locationActions.setCitySuccess({id: 1}));
    store.dispatch(orderDraftActions.updateOrderData({deliveryTypeId: 50}));
    store.dispatch(addressDeliveryActions.addressDeliveryRequest({question: 'Мира', address: {}}));
    // Settlement 2 differs from the selected city 1, which makes the city change necessary.
    store.dispatch(addressDeliveryActions.addressDeliverySuccess({services: {}, settlementId: 2}));
    renderInApp(<Choice />, {store});
    await press(way);
    expect(getSelectedCityId(store.getState())).toBe(cityId);
    expect(orderSelector(store.getState())).toMatchObject(order);
    // `cityId` also tells the outcome: 2 means one return and no message, 1 means no return and
    // one message.
    expect(popTo).toHaveBeenCalledTimes(cityId === 2 ? 1 : 0);
    expect(store.getState().stuff.toastMessages).toHaveLength(cityId === 2 ? 0 : 1);
  },
);
