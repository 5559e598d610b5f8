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

/** Value of a phone field after an edit. */
type PhoneEdit = {
  /** Digits with the country code first. Empty if there is no number. */
  phone: string;
  /** Index in `countryList`. Changes if the user pastes a complete number of another country. */
  country: number;
};

/** Minimum length of a complete number, including its country code. */
const SHORTEST_PHONE = 8;

/** Russian area codes that begin with 3 or 4. */
const AREA =
  '3(?:0[12]|4[1-79]|5[1-3]|8[1-58]|9[0145])|4(?:01|1[1356]|2[13467]|7[1-5]|8[1-7]|9[1-9])';

/**
 * Digits that many users type although the field already shows "+7": another 7, or the 8 that
 * Russia and Kazakhstan dial instead of the country code. The extra digit is removed as soon as
 * the typed digits show that it isn't part of the number:
 * - No Russian area code begins with 7, 88 or 89, and no Kazakh one with 86, 87, 770, 772 or 774.
 * - If a number has one digit too many and an area code follows the first digit, the first digit is
 *   the extra one.
 */
const TYPED_PREFIXES: Partial<Record<number, RegExp>> = {
  [RUSSIA]: new RegExp(`^(?:7$|8(?=[89]$|(?:${AREA})\\d{7}$))`),
  [KAZAKHSTAN]: /^(?:8(?=[67]$)|7(?=7(?:[024]$|[17]\d{8}$)))/,
};

/**
 * Format of a country's phone numbers: its code, and a mask with "#" for each digit after the code.
 */
export const getPhoneFormat = memoize((country: number) => {
  const {mask, placeholder} = Constants.countryList[country] ?? Constants.countryList[RUSSIA];
  const shownPlaceholder = addWhiteSpacesAroundBrackets(placeholder);
  const shownMask = transformMask(addWhiteSpacesAroundBrackets(mask), shownPlaceholder);
  const code = getRawPhone(placeholder);
  return {
    code,
    placeholder: shownPlaceholder,
    mask: shownMask,
    /** Number of digits after the code. */
    length: shownMask.split('#').length - 1,
    /** Index in the formatted number at which the country code ends. */
    start: code ? code.length + 1 : 0,
  };
});

type Format = ReturnType<typeof getPhoneFormat>;

/** Returns the digits after the country code, or after the 8 that is dialled instead of +7. */
const getNationalDigits = (phone: string, {code, length}: Format) => {
  const digits = getRawPhone(phone);
  const hasDomesticPrefix = code === '7' && digits.length > length && digits.startsWith('8');
  const hasPrefix = digits.startsWith(code) || hasDomesticPrefix;
  const nationalDigits = hasPrefix ? digits.slice(code.length) : digits;
  return nationalDigits.slice(0, length);
};

/** Formats a number for its field. Without a number, returns the country code. */
export const formatPhone = (phone: string, country: number): string => {
  const format = getPhoneFormat(country);
  return transformTextToMasked(
    [...format.code, ...getNationalDigits(phone, format)],
    [...format.mask],
    {'#': getRawPhone},
  ).join('');
};

export const isPhoneMaskFilled = (phone: string, country: number): boolean => {
  const format = getPhoneFormat(country);
  // Check only the minimum length for other countries, because their mask has room for the longest
  // numbers.
  const length = format.code ? format.length : SHORTEST_PHONE;
  return getNationalDigits(phone, format).length >= length;
};

/**
 * Removes the country code, or the 8 that is dialled instead of +7. Returns undefined if the digits
 * don't clearly belong to this country.
 */
const readNationalPhone = (
  digits: string,
  hasInternationalPrefix: boolean,
  {code, length}: Format,
): string | undefined => {
  const isLongerThanNational = digits.length > length;
  if (digits.startsWith(code) && (hasInternationalPrefix || isLongerThanNational)) {
    return digits.slice(code.length);
  }
  // Treat "+8 912 …" as a Russian number, too, because no country code begins with 89.
  const domesticPrefix = hasInternationalPrefix ? '89' : '8';
  if (code === '7' && isLongerThanNational && digits.startsWith(domesticPrefix)) {
    return digits.slice(1);
  }
  const hasNoPrefix = !hasInternationalPrefix && digits.length === length;
  return hasNoPrefix ? digits : undefined;
};

/**
 * Reads a complete number in any format: "+7 912…", "8 912…", "912…" or a number of another
 * country. Returns undefined if the text may be only a part of a number.
 */
const readWholePhone = (text: string, country: number): PhoneEdit | undefined => {
  const format = getPhoneFormat(country);
  const {code, length} = format;
  if (!code) {
    return undefined;
  }
  const digits = getRawPhone(text);
  const hasInternationalPrefix = /^\s*(?:\+|00)/.test(text);
  const nationalDigits = readNationalPhone(digits, hasInternationalPrefix, format);
  if (nationalDigits !== undefined) {
    return {phone: code + nationalDigits.slice(0, length), country};
  }

  // The number may belong to another country.
  if (hasInternationalPrefix) {
    const phone = digits.replace(/^00/, '');
    return digits.length < SHORTEST_PHONE ? undefined : {phone, country: getCountryForPhone(phone)};
  }
  if (digits.length < Math.max(SHORTEST_PHONE, length)) {
    return undefined;
  }
  // Treat "8 912 …" as a Russian number, even in a field for another country.
  const phone = digits.replace(/^8(?=\d{10}$)/, '7');
  const phoneCountry = getCountryForPhone(phone);
  // The last entry of `countryList` stands for all unknown countries. For their numbers, keep the
  // field's country and remove the extra digits.
  const isCountryKnown = phoneCountry < Constants.countryList.length - 1;
  return isCountryKnown
    ? {phone, country: phoneCountry}
    : {phone: code + digits.slice(0, length), country};
};

/** Returns the range that an edit replaced in the text, and the inserted characters. */
const findEdit = (before: string, after: string) => {
  const shorterLength = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorterLength && before[start] === after[start]) {
    start += 1;
  }
  let sameAtEnd = 0;
  while (
    sameAtEnd < shorterLength - start &&
    before.at(-1 - sameAtEnd) === after.at(-1 - sameAtEnd)
  ) {
    sameAtEnd += 1;
  }
  return {
    start,
    end: before.length - sameAtEnd,
    inserted: after.slice(start, after.length - sameAtEnd),
  };
};

/**
 * Applies an edit of a phone field to its number. The country code can't be edited, and digits
 * beyond the maximum length are ignored.
 */
export const editPhone = (text: string, previousText: string, country: number): PhoneEdit => {
  const {code, length, start: codeEnd} = getPhoneFormat(country);
  const {start, end, inserted} = findEdit(previousText, text);
  const digits = getRawPhone(inserted);

  // If several digits are new, check whether they are a pasted number.
  if (digits.length > 1) {
    const isCodeReplaced = start < codeEnd && end >= codeEnd;
    const completePhone = readWholePhone(isCodeReplaced ? text : inserted, country);
    if (completePhone) {
      return completePhone;
    }
  }

  // Keep the country code, even if the edit has replaced a part of it.
  const nationalStart = Math.max(start, codeEnd);
  const nationalEnd = Math.max(end, codeEnd);
  const before = getRawPhone(previousText.slice(codeEnd, nationalStart));
  const removed = getRawPhone(previousText.slice(nationalStart, nationalEnd));
  const after = getRawPhone(previousText.slice(nationalEnd));
  const toEdit = (nationalDigits: string) => ({
    phone: nationalDigits && code + nationalDigits,
    country,
  });

  // If the user deletes only a bracket or a hyphen, delete the digit before it.
  const isOnlySeparator = !digits && !removed && end > start;
  const edited = (isOnlySeparator ? before.slice(0, -1) : before) + digits + after;
  if (!after) {
    // At the end of the number, remove a repeated country code, or the 8 of domestic calls.
    return toEdit(edited.replace(TYPED_PREFIXES[country] ?? '', '').slice(0, length));
  }
  if (edited.length > length) {
    // Undo the edit, because the number has no room for a new digit in the middle.
    return toEdit(before + removed + after);
  }
  return toEdit(edited);
};

/** Formats a complete number as usual in its country, but without brackets: "+7 999 123 45 67". */
export const formatWholePhone = (text: string): string => {
  const {phone, country} = editPhone(text, '', RUSSIA);
  return formatPhone(phone, country).replace(/[\s()-]+/g, ' ');
};

/** Formats a saved number, which consists of the country code and digits without "+". */
export const formatStoredPhone = (phone: string): string =>
  formatWholePhone(`+${phone}`).replace(/^\+?/, '+');
