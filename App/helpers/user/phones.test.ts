import {
  addWhiteSpacesAroundBrackets,
  getCountryForPhone,
  getRawPhone,
  isPhoneComplete,
  transformMask,
  transformTextToMasked,
  trimRussianPhoneNumber,
} from './phones';

test('typed digits are formatted with the phone number mask of a country', () => {
  const mask = transformMask(
    addWhiteSpacesAroundBrackets('+9(999)999-99-99'),
    addWhiteSpacesAroundBrackets('+7(___)___-__-__'),
  );
  expect(mask).toBe('+7 (###) ###-##-##');

  const format = (text: string) =>
    transformTextToMasked([...text], [...mask], {'#': getRawPhone, 9: () => undefined}).join('');
  expect(format('9005550199')).toBe('+7 (900) 555-01-99');
  expect(format('79')).toBe('+7 (9');
  expect(format('')).toBe('');
});

test.each([
  ['removes a leading plus', '+7(900', '7(900'],
  ['replaces a leading 8 with 7', '8900', '7900'],
  ['keeps a phone number without a country code unchanged', '900', '900'],
])('trimRussianPhoneNumber %s', (_, phone, expected) => {
  expect(trimRussianPhoneNumber(phone)).toBe(expected);
});

test.each([
  // Indexes in `countryList`: Russia, Kazakhstan, Armenia, other countries.
  ['is Russian if it is empty', '', 0],
  ['is Russian if it starts with +7', '+7(900)555-01-99', 0],
  ['is Russian if it starts with +7 and contains spaces', '+7 900 555 01 99', 0],
  ['is Kazakh if it starts with 77', '77005550199', 1],
  ['is Armenian if it starts with +374', '+374-00-555-019', 2],
  ['belongs to the other countries if its country code is unknown', '900', 12],
  ['is Russian if it is missing', undefined, 0],
])('a phone number %s', (_, phone, country) => {
  expect(getCountryForPhone(phone)).toBe(country);
});

test.each([
  ['a Russian phone number with 11 digits is complete', '79120000000', true],
  ['a Russian phone number with 10 digits is incomplete', '7912000000', false],
  ['a Belarusian phone number with 12 digits is complete', '375291234567', true],
  ['a Belarusian phone number with 11 digits is incomplete', '37529123456', false],
  ['a phone number of an unknown country with 11 digits is complete', '12025550123', true],
  ['an empty phone number is incomplete', '', false],
])('%s', (_, phone, isWhole) => {
  expect(isPhoneComplete(phone)).toBe(isWhole);
});
