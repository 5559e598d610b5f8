import {Constants} from 'App/config/Constants';
import type {Maybe} from 'App/helpers/server/answers';
import {Dimensions} from 'react-native';
import {formatNumber} from './numbers';

type Count = Maybe<number | string>;

/** The Russian form of a noun after a number: 1 товар, 2 товара, 5 товаров. */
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

const WIDE_WINDOW = 360;

/** "5 432 товара" under the title of a list; beyond the cap "более 10 000 товаров". */
export const setSubtitle = (
  forms: Maybe<SubtitleForms>,
  count?: Maybe<number>,
  fallbackCount?: Maybe<number>,
  isOverridden = false,
  overrideCount?: Maybe<number>,
  isWithoutWord = false,
): string | undefined => {
  const {one = 'товар', two = 'товара', five = 'товаров', emptyText} = forms ?? {};
  const total = (isOverridden ? overrideCount : count || fallbackCount) ?? 0;
  if (!(total > 0)) {
    return emptyText;
  }

  const {value: cap, text: capText} = Constants.maxLengthItemsSubtitle;
  if (total < cap) {
    return `${formatNumber(total)} ${isWithoutWord ? '' : pluralize(total, one, two, five)}`;
  }
  const prefix = Dimensions.get('window').width > WIDE_WINDOW ? 'более ' : '';
  return `${prefix}${capText} ${isWithoutWord ? '' : five}`;
};

/** Corrects the number that a subtitle begins with, such as after rows were deleted. */
export const changeSubtitleBlocks = (
  subtitle: string | undefined,
  delta: Maybe<number>,
  isIncrease: boolean,
  one?: string,
  two?: string,
  five?: string,
): string | undefined => {
  const [digits] = /^(\d{1,3}(\s\d{3})+|\d+)(?!\S)/.exec(subtitle ?? '') ?? [];
  if (!digits || !delta || !one || !two || !five) {
    return subtitle;
  }
  const count = Number(digits.replace(/\s/g, ''));
  // At the cap the real count isn't known.
  if (count >= Constants.maxLengthItemsSubtitle.value) {
    return subtitle;
  }
  return setSubtitle({one, two, five}, count + (isIncrease ? delta : -delta));
};
