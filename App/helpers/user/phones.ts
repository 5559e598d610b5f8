import {Constants} from 'App/config/Constants';
import {type TextLike, toText} from 'App/helpers/server/coerce';

export const getRawPhone = (phone: TextLike): string => toText(phone).replace(/\D/g, '');

/** Replaces the prefix of a Russian number, "+7" or "8", with "7". */
export const trimRussianPhoneNumber = (phone: TextLike): string =>
  toText(phone).replace(/[+78]+/, '7');

export const addWhiteSpacesAroundBrackets = (text: TextLike): string =>
  toText(text).replace(/\([^)]*\)/g, ' $& ');

/**
 * Inserts the country code into its mask and replaces each remaining 9 with "#", which stands for a
 * digit to type.
 */
export const transformMask = (mask: TextLike, placeholder: TextLike): string =>
  toText(mask).replace(/9/g, (_, position: number) => {
    const digit = toText(placeholder)[position] ?? '';
    return /\d/.test(digit) ? digit : '#';
  });

/**
 * Formats the typed characters with a mask, and stops after the last one. `translations` maps each
 * placeholder of the mask, such as "#", to a function that converts the typed character.
 */
export const transformTextToMasked = (
  input: string[],
  mask: string[],
  translations: Record<string, (char: string) => string | undefined>,
): string[] => {
  const result: string[] = [];
  let inputIndex = 0;
  for (const maskChar of mask) {
    const char = input[inputIndex];
    if (char === undefined) {
      break;
    }
    const translate = translations[maskChar];
    if (char === maskChar) {
      result.push(char);
      inputIndex += 1;
    } else if (translate) {
      result.push(translate(char) ?? '');
      inputIndex += 1;
    } else {
      // Insert a character of the mask that the input lacks, such as a bracket.
      result.push(maskChar);
    }
  }
  return result;
};

const RUSSIAN_PHONE_LENGTH = 11;
// Indexes in `countryList`.
export const RUSSIA = 0;
export const KAZAKHSTAN = 1;

const isOfCountry = (digits: string, placeholder: string) => {
  const code = /^\+(\d+)/.exec(placeholder)?.[1];
  return !!code && digits.startsWith(code);
};

/**
 * Returns the index of the number's country in `countryList`. All unknown countries share the last
 * entry.
 */
export const getCountryForPhone = (phone: TextLike): number => {
  if (!phone) {
    return RUSSIA;
  }
  const digits = getRawPhone(phone);
  // Check Kazakhstan before Russia, because both countries have the code 7.
  if (digits.startsWith('77')) {
    return KAZAKHSTAN;
  }
  if (digits.startsWith('7') && digits.length === RUSSIAN_PHONE_LENGTH) {
    return RUSSIA;
  }

  const {countryList} = Constants;
  const country = countryList.findIndex(
    ({placeholder, mask}) =>
      isOfCountry(digits, placeholder) && digits.length === getRawPhone(mask).length,
  );
  return country < 0 ? countryList.length - 1 : country;
};

const SHORTEST_FOREIGN_PHONE = 11;

/** Whether the number is complete for its country. Unknown countries need at least 11 digits. */
export const isPhoneComplete = (phone: TextLike): boolean => {
  const digits = getRawPhone(phone);
  const country = Constants.countryList.find(({placeholder}) => isOfCountry(digits, placeholder));
  return country
    ? digits.length === getRawPhone(country.mask).length
    : digits.length >= SHORTEST_FOREIGN_PHONE;
};
