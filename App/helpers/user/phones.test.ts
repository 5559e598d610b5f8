import {
  addWhiteSpacesAroundBrackets,
  getCountryForPhone,
  getRawPhone,
  isPhoneComplete,
  transformMask,
  transformTextToMasked,
  trimRussianPhoneNumber,
} from './phones';

test('formats digits with the mask of a country', () => {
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
  ['+7(900', '7(900'],
  ['8900', '7900'],
  ['900', '900'],
])('normalises the start of the Russian number %p to %p', (phone, expected) => {
  expect(trimRussianPhoneNumber(phone)).toBe(expected);
});

test.each([
  // Indexes in `countryList`: Russia, Kazakhstan, Armenia, other countries.
  ['', 0],
  ['+7(900)555-01-99', 0],
  ['+7 900 555 01 99', 0],
  ['77005550199', 1],
  ['+374-00-555-019', 2],
  ['900', 12],
  [undefined, 0],
])('finds the country of %p', (phone, country) => {
  expect(getCountryForPhone(phone)).toBe(country);
});

test.each([
  ['79120000000', true],
  ['7912000000', false],
  ['375291234567', true],
  ['37529123456', false],
  ['12025550123', true],
  ['', false],
])('the number %p is complete: %p', (phone, isWhole) => {
  expect(isPhoneComplete(phone)).toBe(isWhole);
});
