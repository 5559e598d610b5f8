import {Constants} from 'App/config/Constants';
import {memoize} from 'es-toolkit/function/memoize';
import {
  addWhiteSpacesAroundBrackets,
  getCountryForPhone,
  getRawPhone,
  KAZAKHSTAN,
  RUSSIA,
  transformMask,
  transformTextToMasked,
} from './phones';

/** What a phone field holds after an edit. */
type PhoneEdit = {
  /** Digits only, the country's code first; empty without a number. */
  phone: string;
  /** The country's place in `countryList`: another one when a whole number of that country was pasted. */
  country: number;
};

/** A number written as a whole is at least as long as this, its country's code included. */
const SHORTEST_PHONE = 8;

/** Codes of Russian towns and regions that begin with 3 or 4. */
const AREA =
  '3(?:0[12]|4[1-79]|5[1-3]|8[1-58]|9[0145])|4(?:01|1[1356]|2[13467]|7[1-5]|8[1-7]|9[1-9])';

/**
 * Russia and Kazakhstan dial 8 in place of their code, and many type it after the "+7" that is already
 * there, or the 7 once more. What follows shows whether it belongs to the number: no code of theirs begins with 88, 89
 * or 87, in Kazakhstan none with 770, 772 or 774, and a number with one digit too many began with a prefix
 * if an area's code follows.
 */
const TYPED_PREFIXES: Partial<Record<number, RegExp>> = {
  [RUSSIA]: new RegExp(`^(?:7$|8(?=[89]$|(?:${AREA})\\d{7}$))`),
  [KAZAKHSTAN]: /^(?:8(?=[67]$)|7(?=7(?:[024]$|[17]\d{8}$)))/,
};

/** How the numbers of a country are written: its code, and a mask with "#" for each digit after it. */
export const getPhoneFormat = memoize((country: number) => {
  const {mask, placeholder} = Constants.countryList[country] ?? Constants.countryList[RUSSIA];
  const shownPlaceholder = addWhiteSpacesAroundBrackets(placeholder);
  const shownMask = transformMask(addWhiteSpacesAroundBrackets(mask), shownPlaceholder);
  const code = getRawPhone(placeholder);
  return {
    code,
    placeholder: shownPlaceholder,
    mask: shownMask,
    /** How many digits follow the code. */
    length: shownMask.split('#').length - 1,
    /** Where they begin in the shown text. */
    start: code ? code.length + 1 : 0,
  };
});

type Format = ReturnType<typeof getPhoneFormat>;

/** The number without its country's code. */
const getOwnDigits = (phone: string, {code, length}: Format) => {
  const digits = getRawPhone(phone);
  const isDialled = code === '7' && digits.length > length && digits.startsWith('8');
  return (digits.startsWith(code) || isDialled ? digits.slice(code.length) : digits).slice(
    0,
    length,
  );
};

/** The text of a number in its field; without a number it is the country's code. */
export const formatPhone = (phone: string, country: number): string => {
  const format = getPhoneFormat(country);
  return transformTextToMasked([...format.code, ...getOwnDigits(phone, format)], [...format.mask], {
    '#': getRawPhone,
  }).join('');
};

export const isPhoneMaskFilled = (phone: string, country: number): boolean => {
  const format = getPhoneFormat(country);
  // The mask for all other countries has room for the longest number.
  const length = format.code ? format.length : SHORTEST_PHONE;
  return getOwnDigits(phone, format).length >= length;
};

/** Reads a number that came as a whole; nothing for a piece of one. */
const readWholePhone = (text: string, country: number): PhoneEdit | undefined => {
  const {code, length} = getPhoneFormat(country);
  const digits = getRawPhone(text);
  const isInternational = /^\s*(?:\+|00)/.test(text);
  const own = (prefix: string) => ({
    phone: code + digits.slice(prefix.length).slice(0, length),
    country,
  });

  if (!code) {
    return undefined;
  }
  if (
    isInternational ? digits.startsWith(code) : digits.length > length && digits.startsWith(code)
  ) {
    return own(code);
  }
  // No country has the code 89: "+8 912 …" is a Russian number too.
  if (code === '7' && digits.length > length && digits.startsWith(isInternational ? '89' : '8')) {
    return own('8');
  }
  if (!isInternational && digits.length === length) {
    return own('');
  }
  if (digits.length < SHORTEST_PHONE || (!isInternational && digits.length < length)) {
    return undefined;
  }
  const phone = isInternational ? digits.replace(/^00/, '') : digits.replace(/^8(?=\d{10}$)/, '7');
  const other = getCountryForPhone(phone);
  const isKnown = isInternational || other < Constants.countryList.length - 1;
  return isKnown ? {phone, country: other} : own('');
};

/** What was typed, pasted or deleted between two texts of a field. */
const findEdit = (before: string, after: string) => {
  const shorter = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorter && before[start] === after[start]) {
    start += 1;
  }
  let same = 0;
  while (same < shorter - start && before.at(-1 - same) === after.at(-1 - same)) {
    same += 1;
  }
  return {start, end: before.length - same, inserted: after.slice(start, after.length - same)};
};

/**
 * Takes an edit of a phone field over into its number. The country's code can't be edited, and digits
 * for which there is no room change nothing.
 */
export const editPhone = (text: string, shown: string, country: number): PhoneEdit => {
  const {code, length, start: from} = getPhoneFormat(country);
  const {start, end, inserted} = findEdit(shown, text);
  const digits = getRawPhone(inserted);

  if (digits.length > 1) {
    const isCodeReplaced = start < from && end >= from;
    const whole = readWholePhone(isCodeReplaced ? text : inserted, country);
    if (whole) {
      return whole;
    }
  }

  const before = getRawPhone(shown.slice(from, Math.max(start, from)));
  const removed = getRawPhone(shown.slice(Math.max(start, from), Math.max(end, from)));
  const after = getRawPhone(shown.slice(Math.max(end, from)));
  // Deleting a bracket or a hyphen means the digit before it.
  const isOnlySeparator = !digits && !removed && end > start;
  let own = (isOnlySeparator ? before.slice(0, -1) : before) + digits + after;
  if (!after) {
    own = own.replace(TYPED_PREFIXES[country] ?? '', '').slice(0, length);
  } else if (own.length > length) {
    own = before + removed + after;
  }
  return {phone: own && code + own, country};
};

/** A number as it was typed in one go, written the way its country does, without brackets: "+7 999 123 45 67". */
export const formatWholePhone = (text: string): string => {
  const {phone, country} = editPhone(text, '', RUSSIA);
  return formatPhone(phone, country).replace(/[\s()-]+/g, ' ');
};

/** The same for a number as the shop keeps it: it begins with its country's code, whichever that is. */
export const formatStoredPhone = (phone: string): string =>
  formatWholePhone(`+${phone}`).replace(/^\+?/, '+');
