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
  ['9108123456', '+7 (910) 812-34-56', RUSSIA],
  ['8123456789', '+7 (812) 345-67-89', RUSSIA],
  ['8432345678', '+7 (843) 234-56-78', RUSSIA],
  ['8005553535', '+7 (800) 555-35-35', RUSSIA],
  ['9777777777', '+7 (977) 777-77-77', RUSSIA],
  // Some users also type 8, as in domestic calls, or repeat the country code.
  ['89108123456', '+7 (910) 812-34-56', RUSSIA],
  ['79108123456', '+7 (910) 812-34-56', RUSSIA],
  ['88005553535', '+7 (800) 555-35-35', RUSSIA],
  ['88123456789', '+7 (812) 345-67-89', RUSSIA],
  ['83432345678', '+7 (343) 234-56-78', RUSSIA],
  ['84952345678', '+7 (495) 234-56-78', RUSSIA],
  ['87012345678', '+7 (701) 234-56-78', KAZAKHSTAN],
  ['7012345678', '+7 (701) 234-56-78', KAZAKHSTAN],
  ['77012345678', '+7 (701) 234-56-78', KAZAKHSTAN],
  ['7771234567', '+7 (777) 123-45-67', KAZAKHSTAN],
  ['77771234567', '+7 (777) 123-45-67', KAZAKHSTAN],
  ['77472345678', '+7 (747) 234-56-78', KAZAKHSTAN],
  ['77511234567', '+7 (775) 112-34-56', KAZAKHSTAN],
  // The next three numbers have one digit too many.
  ['91081234567', '+7 (910) 812-34-56', RUSSIA],
  ['81234567890', '+7 (812) 345-67-89', RUSSIA],
  ['84323456789', '+7 (843) 234-56-78', RUSSIA],
  ['912<<<<', '+7', RUSSIA],
  ['912<<34', '+7 (934', RUSSIA],
  ['5', '+374-5', ARMENIA],
  ['99123456', '+374-99-123-456', ARMENIA],
  ['999123456', '+996 (999) 123-456', KYRGYZSTAN],
  ['991234567', '+998-99-123-4567', UZBEKISTAN],
  ['4915112345678', '4915112345678', OTHER],
  ['123456789012345678', '12345678901234567', OTHER],
])('a typed phone number is formatted for its country: %p as %p', (keys, shown, country) => {
  expect(formatPhone(type(keys, country), country)).toBe(shown);
});

const FULL = '79108123456';

describe.each([
  ['an empty field', '', false],
  ['a filled field', '79012345678', false],
  ['a filled field whose text is selected', '79012345678', true],
])('pasting into %s', (_, phone, isSelected) => {
  test.each([
    ['9108123456', FULL, RUSSIA],
    ['89108123456', FULL, RUSSIA],
    ['+7 (910) 812-34-56', FULL, RUSSIA],
    ['8 910 812-34-56, доб. 12', FULL, RUSSIA],
    ['+8 910 812 34 56', FULL, RUSSIA],
    ['8 (800) 555-35-35', '78005553535', RUSSIA],
    ['+78123456789', '78123456789', RUSSIA],
    ['+77012345678', '77012345678', RUSSIA],
    ['+374 91 123456', '37491123456', ARMENIA],
    ['37491123456', '37491123456', ARMENIA],
    ['0037491123456', '37491123456', ARMENIA],
    ['+998 99 123 45 67', '998991234567', UZBEKISTAN],
    ['+49 151 12345678', '4915112345678', OTHER],
  ])('the pasted phone number %p becomes %p', (text, expected, country) => {
    const shown = phone && formatPhone(phone, RUSSIA);
    expect(editPhone(isSelected ? text : shown + text, shown, RUSSIA)).toEqual({
      phone: expected,
      country,
    });
  });
});

test.each([
  ['+998991234567', '998991234567', UZBEKISTAN, UZBEKISTAN],
  ['991234567', '998991234567', UZBEKISTAN, UZBEKISTAN],
  ['+7 701 234-56-78', '77012345678', KAZAKHSTAN, KAZAKHSTAN],
  ['8 910 812-34-56', FULL, ARMENIA, RUSSIA],
  ['+7 910 812-34-56', FULL, ARMENIA, RUSSIA],
  ['+374 91 123456', '37491123456', OTHER, OTHER],
])(
  'the phone number %p, pasted after or over the country code, becomes %p',
  (text, phone, country, expected) => {
    const code = formatPhone('', country);
    for (const shown of ['', code]) {
      expect(editPhone(shown + text, shown, country)).toEqual({phone, country: expected});
    }
    expect(editPhone(text, code, country)).toEqual({phone, country: expected});
  },
);

test.each([
  ['deleting a digit in the middle removes it', '+7 (90) 812-34-56', '7908123456'],
  ['deleting a bracket removes the digit before it', '+7 (910 812-34-56', '7918123456'],
  ['deleting a part of the country code changes nothing', '+ (910) 812-34-56', FULL],
  ['deleting everything empties the field', '', ''],
  ['typing an additional digit changes nothing', '+7 (9510) 812-34-56', FULL],
  ['typing a digit over the selected number replaces it', '5', '75'],
])('in a complete phone number, %s', (_, text, phone) => {
  expect(editPhone(text, '+7 (910) 812-34-56', RUSSIA)).toEqual({phone, country: RUSSIA});
});

test('empty, complete and stored phone numbers are formatted for their country', () => {
  expect(formatPhone('', ARMENIA)).toBe('+374');
  expect(formatPhone('', OTHER)).toBe('');
  expect(formatPhone('+7 (910) 812-34-56', RUSSIA)).toBe('+7 (910) 812-34-56');
  expect(formatPhone('91123456', ARMENIA)).toBe('+374-91-123-456');
  expect(formatStoredPhone('79108123456')).toBe('+7 910 812 34 56');
  expect(formatStoredPhone('4915112345678')).toBe('+4915112345678');
});

test('a phone number is complete if it has enough digits for its country', () => {
  expect(isPhoneMaskFilled(FULL, RUSSIA)).toBe(true);
  expect(isPhoneMaskFilled('7910812345', RUSSIA)).toBe(false);
  expect(isPhoneMaskFilled('4791234567', OTHER)).toBe(true);
  expect(isPhoneMaskFilled('47912', OTHER)).toBe(false);
});

test('the placeholder of the phone field shows the country code and the missing digits', () => {
  expect(getPhoneFormat(RUSSIA).placeholder).toBe('+7 (___) ___-__-__');
});
