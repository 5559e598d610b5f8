import {getCityWithType, getSuggestionsValue, toOrderAddress, toSuggestion} from './addresses';

const data = {street_with_type: 'ул Ленина', house: '50', geo_lat: '56.1', geo_lon: '60.1'};
const house = 'г Омск, ул Ленина, д 50';

test.each([
  {
    name: 'adds the flat after the house',
    text: house,
    details: {flat_num: '5'},
    fullAddress: `${house}, кв 5`,
  },
  {
    name: 'replaces the flat in the search text',
    text: `${house}, кв 44`,
    details: {flat_num: '5'},
    fullAddress: `${house}, кв 5`,
  },
  {
    name: 'replaces an office, which keeps its own abbreviation',
    text: `${house}, офис 3`,
    details: {flat_num: 'оф. 12'},
    fullAddress: `${house}, оф. 12`,
  },
  {
    name: 'removes the flat for a private house',
    text: `${house}, кв 44`,
    details: {flat_num: '5', is_private_house: true},
    fullAddress: house,
  },
])('$name', ({text, details, fullAddress}) => {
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

test("details of the last search aren't added to another address", () => {
  const saved = {street: 'Мира', house_num: '3', settlement: {name: 'Омск'}};
  expect(toSuggestion(saved, data)).toMatchObject({
    unrestricted_value: 'Омск, Мира, 3',
    data: {street: 'Мира', house: '3', geo_lat: undefined},
  });
});

test.each([
  ['city', 'Омск', 'г. Омск'],
  ['village', 'Берёзовка', 'д. Берёзовка'],
  ['region', 'Омская', 'Омская'],
  [undefined, null, ''],
])('a place of the type %p with the name %p is shown as %p', (type, name, text) =>
  expect(getCityWithType(type, name)).toBe(text),
);

test('the address field shows the full text of a suggestion only if it is in a city', () => {
  const suggestion = {value: 'ул Мира', unrestricted_value: 'г Омск, ул Мира'};
  expect(getSuggestionsValue(suggestion)).toBe('ул Мира');
  expect(getSuggestionsValue({...suggestion, data: {city_kladr_id: '55'}})).toBe('г Омск, ул Мира');
});
