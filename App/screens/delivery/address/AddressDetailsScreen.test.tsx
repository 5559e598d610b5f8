import {press, renderInApp} from 'App/components/renderInApp';
import {toOrderAddress} from 'App/helpers/delivery/addresses';
import {setInstance} from 'App/navigation/navigationHandle';
import type {AddressDelivery} from 'App/store/order/addressDelivery';
import {userActions} from 'App/store/user';
import {screen} from '@testing-library/react-native';
import AddressDetailsScreen from './AddressDetailsScreen';

const toPlace = (house: string, flat?: string) => ({
  unrestricted_value: `ул Мира, д ${house}${flat ? `, кв ${flat}` : ''}`,
  data: {street: 'Мира', house, flat, geo_lat: house, geo_lon: '1'},
});
const ordered = toOrderAddress(toPlace('1'), {flat_num: '44', entrance: '2'}, 7);

test.each([
  {
    rule: 'if the user selects the house that is already in the order, its flat and entrance are filled in',
    place: toPlace('1'),
    details: {unrestricted_value: 'ул Мира, д 1, кв 44', flat_num: '44', entrance: '2'},
  },
  {
    rule: 'if the user selects another flat in the same house, the entrance is empty',
    place: toPlace('1', '5'),
    details: {unrestricted_value: 'ул Мира, д 1, кв 5', flat_num: '5', entrance: ''},
  },
  {rule: 'if the user selects another house, they must enter a flat', place: toPlace('3')},
  {
    rule: 'if the user marks the address as a private house, it has no flat and no entrance',
    place: toPlace('1'),
    presses: ['Частный дом'],
    details: {unrestricted_value: 'ул Мира, д 1', flat_num: '', entrance: ''},
  },
  {
    rule: "if the server doesn't know the settlement of an address, the order gets the selected city",
    place: toPlace('1'),
    settlementId: null,
    details: {settlement_id: 1},
  },
])('$rule', async ({place, presses = [], settlementId = 7, details}) => {
  const push = jest.fn();
  setInstance({push, getCurrentRoute: jest.fn()} as never);
  const draft = {values: {userDeliveryAddress: ordered}, errors: {}, edition: 1, refusals: 0};
  renderInApp(<AddressDetailsScreen />, {
    state: {
      daData: {address: {data: {suggestion: place}}},
      location: {selectedCity: {id: 1}},
      order: {draft, newAddressDelivery: {data: {services: {}, settlementId} as AddressDelivery}},
    },
  });
  await press(...presses, 'Готово');
  expect(screen.queryAllByText(/^Укажите квартиру/)).toHaveLength(details ? 0 : 1);
  expect(push.mock.calls.map(([name, {address}]) => [name, address])).toEqual(
    details ? [['DeliveriesList', expect.objectContaining({settlement_id: 7, ...details})]] : [],
  );
});

test('the page for the details of a delivery address still shows the address after a lost session', () => {
  const {dispatch} = renderInApp(<AddressDetailsScreen />, {
    state: {daData: {address: {data: {suggestion: toPlace('1')}}}},
  });
  dispatch(userActions.sessionLost(1));
  screen.getByText('ул Мира, д 1');
});
