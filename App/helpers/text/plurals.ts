import {Constants} from 'App/config/Constants';
import type {Maybe} from 'App/helpers/server/coerce';
import {Dimensions} from 'react-native';
import {formatNumber} from './numbers';

type Count = Maybe<number | string>;

/** Returns the Russian form of a noun after a number: 1 товар, 2 товара, 5 товаров. */
export const pluralize = <Form>(count: Count, one: Form, two: Form, five: Form): Form => {
  const lastTwo = Math.abs(Number.parseInt(String(count), 10)) % 100;
  const last = lastTwo % 10;
  if (lastTwo > 10 && lastTwo < 20) {
    return five;
  }
  if (last === 1) {
    return one;
  }
  return last >= 2 && last <= 4 ? two : five;
};

export const getItemsProfileDeclension = (count: Count): string =>
  `${count ?? 0} ${pluralize(count, 'товар', 'товара', 'товаров')}`;

type SubtitleForms = {one?: string; two?: string; five?: string; emptyText?: string};

const {value: COUNT_CAP, text: COUNT_CAP_TEXT} = Constants.maxLengthItemsSubtitle;
const WIDE_WINDOW = 360;

/**
 * Formats a count, such as "5 432". From `COUNT_CAP` on, returns "более 10 000", or only "10 000"
 * in narrow windows.
 */
export const formatCount = (count: number): string => {
  if (count < COUNT_CAP) {
    return formatNumber(count);
  }
  return `${Dimensions.get('window').width > WIDE_WINDOW ? 'более ' : ''}${COUNT_CAP_TEXT}`;
};

/** Subtitle of a list, such as "5 432 товара". */
export const setSubtitle = (
  forms: Maybe<SubtitleForms>,
  count?: Maybe<number>,
  fallbackCount?: Maybe<number>,
): string | undefined => {
  const {one = 'товар', two = 'товара', five = 'товаров', emptyText} = forms ?? {};
  const total = count || fallbackCount || 0;
  if (total <= 0) {
    return emptyText;
  }
  // From `COUNT_CAP` on, the text contains a round number, which always needs the form `five`.
  return `${formatCount(total)} ${total < COUNT_CAP ? pluralize(total, one, two, five) : five}`;
};

/**
 * Updates the number of items at the start of a subtitle. After 2 were deleted, "5 432 товара"
 * becomes "5 430 товаров".
 */
export const changeSubtitleBlocks = (
  subtitle: string | undefined,
  deleted: number,
): string | undefined => {
  const [digits] = /^(\d{1,3}(\s\d{3})+|\d+)(?!\S)/.exec(subtitle ?? '') ?? [];
  if (!digits || !deleted) {
    return subtitle;
  }
  const count = Number(digits.replace(/\s/g, ''));
  // From `COUNT_CAP` on, the subtitle doesn't contain the real count, so don't change it.
  return count < COUNT_CAP ? setSubtitle(null, count - deleted) : subtitle;
};
