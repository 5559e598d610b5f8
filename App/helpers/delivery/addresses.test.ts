import {getCityWithType, getSuggestionsValue, toOrderAddress, toSuggestion} from './addresses';

const data = {street_with_type: 'ул Ленина', house: '50', geo_lat: '56.1', geo_lon: '60.1'};
const house = 'г Омск, ул Ленина, д 50';

test.each([
  {
    name: 'adds the flat after the house',
    text: house,
    details: {flat_num: '5'},
    whole: `${house}, кв 5`,
  },
  {
    name: 'replaces the flat in the search text',
    text: `${house}, кв 44`,
    details: {flat_num: '5'},
    whole: `${house}, кв 5`,
  },
  {
    name: 'an office keeps its own sign and isn’t repeated',
    text: `${house}, офис 3`,
    details: {flat_num: 'оф. 12'},
    whole: `${house}, оф. 12`,
  },
  {
    name: 'a private house has no flat',
    text: `${house}, кв 44`,
    details: {flat_num: '5', is_private_house: true},
    whole: house,
  },
])('$name', ({text, details, whole}) => {
  const address = toOrderAddress({unrestricted_value: text, data}, details, 7);
  expect(address).toMatchObject({
    unrestricted_value: whole,
    street: 'ул Ленина',
    house_num: '50',
    settlement_id: 7,
  });
  // The map must open at the same place.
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
  [getCityWithType('city', 'Омск'), 'г. Омск'],
  [getCityWithType('village', 'Берёзовка'), 'д. Берёзовка'],
  [getCityWithType('region', 'Омская'), 'Омская'],
  [getCityWithType(undefined, null), ''],
  [getSuggestionsValue({value: 'ул Мира', unrestricted_value: 'г Омск, ул Мира'}), 'ул Мира'],
  [
    getSuggestionsValue({
      value: 'ул Мира',
      unrestricted_value: 'г Омск, ул Мира',
      data: {city_kladr_id: '55'},
    }),
    'г Омск, ул Мира',
  ],
])('formats the place "%s"', (text, expected) => expect(text).toBe(expected));
