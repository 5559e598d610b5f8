import {
  editPhone,
  formatPhone,
  formatStoredPhone,
  getPhoneFormat,
  isPhoneMaskFilled,
} from './phoneInput';

const [RUSSIA, KAZAKHSTAN, ARMENIA, KYRGYZSTAN, UZBEKISTAN, OTHER] = [0, 1, 2, 4, 10, 12];

/** Types keys one after another at the end of a field. "<" deletes the last character. */
const type = (keys: string, country = RUSSIA, phone = '') =>
  [...keys].reduce((number, key) => {
    const shown = formatPhone(number, country);
    return editPhone(key === '<' ? shown.slice(0, -1) : shown + key, shown, country).phone;
  }, phone);

test.each([
  ['9108123456', RUSSIA, '+7 (910) 812-34-56'],
  ['8123456789', RUSSIA, '+7 (812) 345-67-89'],
  ['8432345678', RUSSIA, '+7 (843) 234-56-78'],
  ['8005553535', RUSSIA, '+7 (800) 555-35-35'],
  ['9777777777', RUSSIA, '+7 (977) 777-77-77'],
  // The user also types 8, as in domestic calls, or repeats the country code.
  ['89108123456', RUSSIA, '+7 (910) 812-34-56'],
  ['79108123456', RUSSIA, '+7 (910) 812-34-56'],
  ['88005553535', RUSSIA, '+7 (800) 555-35-35'],
  ['88123456789', RUSSIA, '+7 (812) 345-67-89'],
  ['83432345678', RUSSIA, '+7 (343) 234-56-78'],
  ['84952345678', RUSSIA, '+7 (495) 234-56-78'],
  ['87012345678', KAZAKHSTAN, '+7 (701) 234-56-78'],
  ['7012345678', KAZAKHSTAN, '+7 (701) 234-56-78'],
  ['77012345678', KAZAKHSTAN, '+7 (701) 234-56-78'],
  ['7771234567', KAZAKHSTAN, '+7 (777) 123-45-67'],
  ['77771234567', KAZAKHSTAN, '+7 (777) 123-45-67'],
  ['77472345678', KAZAKHSTAN, '+7 (747) 234-56-78'],
  ['77511234567', KAZAKHSTAN, '+7 (775) 112-34-56'],
  // One digit too many.
  ['91081234567', RUSSIA, '+7 (910) 812-34-56'],
  ['81234567890', RUSSIA, '+7 (812) 345-67-89'],
  ['84323456789', RUSSIA, '+7 (843) 234-56-78'],
  ['912<<<<', RUSSIA, '+7'],
  ['912<<34', RUSSIA, '+7 (934'],
  ['5', ARMENIA, '+374-5'],
  ['99123456', ARMENIA, '+374-99-123-456'],
  ['999123456', KYRGYZSTAN, '+996 (999) 123-456'],
  ['991234567', UZBEKISTAN, '+998-99-123-4567'],
  ['4915112345678', OTHER, '4915112345678'],
  ['123456789012345678', OTHER, '12345678901234567'],
])('typing %p in country %p shows %p', (keys, country, shown) => {
  expect(formatPhone(type(keys, country), country)).toBe(shown);
});

const FULL = '79108123456';

describe.each([
  ['an empty field', '', false],
  ['a filled one', '79012345678', false],
  ['a filled one that is selected', '79012345678', true],
])('pasted into %s', (_, phone, isSelected) => {
  test.each([
    ['9108123456', RUSSIA, FULL],
    ['89108123456', RUSSIA, FULL],
    ['+7 (910) 812-34-56', RUSSIA, FULL],
    ['8 910 812-34-56, доб. 12', RUSSIA, FULL],
    ['+8 910 812 34 56', RUSSIA, FULL],
    ['8 (800) 555-35-35', RUSSIA, '78005553535'],
    ['+78123456789', RUSSIA, '78123456789'],
    ['+77012345678', RUSSIA, '77012345678'],
    ['+374 91 123456', ARMENIA, '37491123456'],
    ['37491123456', ARMENIA, '37491123456'],
    ['0037491123456', ARMENIA, '37491123456'],
    ['+998 99 123 45 67', UZBEKISTAN, '998991234567'],
    ['+49 151 12345678', OTHER, '4915112345678'],
  ])('%p is a number of country %p', (text, country, expected) => {
    const shown = phone && formatPhone(phone, RUSSIA);
    expect(editPhone(isSelected ? text : shown + text, shown, RUSSIA)).toEqual({
      phone: expected,
      country,
    });
  });
});

test.each([
  ['+998991234567', UZBEKISTAN, '998991234567', UZBEKISTAN],
  ['991234567', UZBEKISTAN, '998991234567', UZBEKISTAN],
  ['+7 701 234-56-78', KAZAKHSTAN, '77012345678', KAZAKHSTAN],
  ['8 910 812-34-56', ARMENIA, FULL, RUSSIA],
  ['+7 910 812-34-56', ARMENIA, FULL, RUSSIA],
  ['+374 91 123456', OTHER, '37491123456', OTHER],
])('%p pasted in country %p becomes %p', (text, country, phone, expected) => {
  const code = formatPhone('', country);
  for (const shown of ['', code]) {
    expect(editPhone(shown + text, shown, country)).toEqual({phone, country: expected});
  }
  expect(editPhone(text, code, country)).toEqual({phone, country: expected});
});

test.each([
  ['a digit in the middle', '+7 (90) 812-34-56', '7908123456'],
  ['a bracket, which takes the digit before it', '+7 (910 812-34-56', '7918123456'],
  ['a part of the code', '+ (910) 812-34-56', FULL],
  ['everything', '', ''],
  ['nothing, as a digit more finds no room', '+7 (9510) 812-34-56', FULL],
  ['all for one new digit', '5', '75'],
])('editing a complete number changes %s', (_, text, phone) => {
  expect(editPhone(text, '+7 (910) 812-34-56', RUSSIA)).toEqual({phone, country: RUSSIA});
});

test('formats empty, complete and unformatted numbers', () => {
  expect(formatPhone('', ARMENIA)).toBe('+374');
  expect(formatPhone('', OTHER)).toBe('');
  expect(formatPhone('+7 (910) 812-34-56', RUSSIA)).toBe('+7 (910) 812-34-56');
  expect(formatPhone('91123456', ARMENIA)).toBe('+374-91-123-456');
  expect(formatStoredPhone('79108123456')).toBe('+7 910 812 34 56');
  expect(formatStoredPhone('4915112345678')).toBe('+4915112345678');
  expect(isPhoneMaskFilled(FULL, RUSSIA)).toBe(true);
  expect(isPhoneMaskFilled('7910812345', RUSSIA)).toBe(false);
  expect(isPhoneMaskFilled('4791234567', OTHER)).toBe(true);
  expect(isPhoneMaskFilled('47912', OTHER)).toBe(false);
  expect(getPhoneFormat(RUSSIA).placeholder).toBe('+7 (___) ___-__-__');
});
