import {Constants} from 'App/config/Constants';

/** Sum or count as the server sends it: a number, a string with a number, or nothing. */
export type Amount = number | string | false | null | undefined;

const {noBreakSpace, smallSpace} = Constants.unicodeCharacter;

export const roundToPrecision = (value: number, precision: number): number => {
  const factor = 10 ** precision;
  // Limit the product to 15 digits, which removes binary rounding errors: 1.005 × 100 is
  // 100.49999999999999.
  return Math.round(Number((value * factor).toPrecision(15))) / factor || 0;
};

/** Groups the digits of the first number in a text, but not its decimals. */
const groupDigits = (text: string, separator: string) =>
  text.replace(/\d+/, digits => digits.replace(/\d(?=(\d{3})+$)/g, `$&${separator}`));

export const formatNumber = (value: Amount, isUnbreakable = false): string =>
  value ? groupDigits(String(value), isUnbreakable ? noBreakSpace : smallSpace) : '0';

/**
 * Writes whole numbers without decimals, and others with two or, if necessary, four: "5.50",
 * "0.1250". Returns text that isn't a number unchanged.
 */
const writeAmount = (value: Amount) => {
  if (value == null) {
    return '';
  }
  const amount = Number(value);
  if (!Number.isFinite(amount)) {
    return typeof value === 'string' ? value : '';
  }
  if (Number.isInteger(amount)) {
    return String(amount);
  }
  const text = roundToPrecision(amount, 4).toFixed(4);
  // "5.5000" becomes "5.50".
  return text.replace(/(\.(?!00)\d\d)00$/, '$1');
};

/**
 * Formats a price. By default, the result ends with a thin space, so that the currency sign can
 * follow.
 */
export const setDecimalPoint = (value: Amount, isWithoutSpace = false): string => {
  const text = writeAmount(value);
  return text && groupDigits(text, smallSpace) + (isWithoutSpace ? '' : smallSpace);
};

export const formatRoubles = (value: Amount): string =>
  setDecimalPoint(value) + Constants.currencyRUB.grapheme;
