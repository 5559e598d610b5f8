/*
 * Checks the way from a searched suggestion to the address of an order and back. `toOrderAddress`
 * combines the suggestion with the details that the user enters, and `toSuggestion` rebuilds a
 * suggestion from the saved address and the data of the last search.
 */
import {getCityWithType, getSuggestionsValue, toOrderAddress, toSuggestion} from './addresses';

const data = {street_with_type: 'ул Ленина', house: '50', geo_lat: '56.1', geo_lon: '60.1'};
const house = 'г Омск, ул Ленина, д 50';

// The flat in the details replaces one that the text already ends with, so "кв 44" must not remain
// beside "кв 5". A bare number gets the prefix "кв", while "оф. 12" keeps its own. A private house
// drops the flat from both sources.
test.each([
  {
    name: 'has the flat after the house',
    text: house,
    details: {flat_num: '5'},
    fullAddress: `${house}, кв 5`,
  },
  {
    name: 'has the typed flat instead of the one in the suggestion',
    text: `${house}, кв 44`,
    details: {flat_num: '5'},
    fullAddress: `${house}, кв 5`,
  },
  {
    name: 'has the office exactly as the user has typed it',
    text: `${house}, офис 3`,
    details: {flat_num: 'оф. 12'},
    fullAddress: `${house}, оф. 12`,
  },
  {
    name: 'has no flat if the user marks it as a private house',
    text: `${house}, кв 44`,
    details: {flat_num: '5', is_private_house: true},
    fullAddress: house,
  },
])('the address of an order $name', ({text, details, fullAddress}) => {
  const address = toOrderAddress({unrestricted_value: text, data}, details, 7);
  expect(address).toMatchObject({
    unrestricted_value: fullAddress,
    street: 'ул Ленина',
    house_num: '50',
    settlement_id: 7,
  });
  // The saved address opens the map at the same place.
  expect(toSuggestion(address, {...data, qc_geo: 1}).data).toMatchObject({...data, qc_geo: 1});
});

// The last search was for house 50 in another street, so its latitude must not be taken over. The
// text is put together from the settlement, street and house.
test("a saved address doesn't get the coordinates of another address that was searched last", () => {
  const saved = {street: 'Мира', house_num: '3', settlement: {name: 'Омск'}};
  expect(toSuggestion(saved, data)).toMatchObject({
    unrestricted_value: 'Омск, Мира, 3',
    data: {street: 'Мира', house: '3', geo_lat: undefined},
  });
});

test.each([
  ['a city has the abbreviation "г."', 'city', 'Омск', 'г. Омск'],
  ['a village has the abbreviation "д."', 'village', 'Берёзовка', 'д. Берёзовка'],
  ['a region has no abbreviation', 'region', 'Омская', 'Омская'],
  ['a missing name is an empty string', undefined, null, ''],
])('in an address, %s', (_, type, name, text) => expect(getCityWithType(type, name)).toBe(text));

test('the address field shows the full text of a suggestion only if it is in a city', () => {
  const suggestion = {value: 'ул Мира', unrestricted_value: 'г Омск, ул Мира'};
  expect(getSuggestionsValue(suggestion)).toBe('ул Мира');
  // In this case `city_kladr_id` is what marks the suggestion as being in a city; without it, the
  // shorter `value` is shown.
  expect(getSuggestionsValue({...suggestion, data: {city_kladr_id: '55'}})).toBe('г Омск, ул Мира');
});
