import {Constants} from 'App/config/Constants';
import {type TextLike, toText} from 'App/helpers/server/coerce';
import {type Amount, setDecimalPoint} from './numbers';

/** Removes HTML tags, but not other angle brackets, as in "<50, but >20". */
export const removeHtmlTags = (value: TextLike): string =>
  toText(value).replace(/<[/!]?[a-z][^<>]*>/gi, '');

export const removeNoindexTag = (html: TextLike): string =>
  toText(html).replace(/<[^<>]*noindex[^<>]*>/g, '');

export const messageWithoutBraces = (message: TextLike): string =>
  toText(message)
    .replaceAll('{to_catalog}', ' Вернитесь в каталог')
    .replace(/\{[^}]*\}/g, '');

/** Normalises a text for searches, because users type "елочка" for "Ёлочка". */
export const normalizeText = (text: string): string => text.toLowerCase().replaceAll('ё', 'е');

export const removeLineBreaksFromString = (text: TextLike): string =>
  toText(text)
    .trim()
    .replace(/[\r\n]/g, '')
    .replace(/\s{2,}/g, ' ');

const EMOJI_RANGES = [
  [0xa9, 0xa9],
  [0xae, 0xae],
  [0x203c, 0x3298],
  [0x1f004, 0x1f64e],
  [0x1f680, 0x1f996],
] as const;

/** Whether the text begins with an emoji. */
export const isEmoji = (text: string | null | undefined): boolean => {
  const code = toText(text).codePointAt(0) ?? 0;
  return EMOJI_RANGES.some(([first, last]) => code >= first && code <= last);
};

/** Formats a price for automated tests, which expect normal spaces. */
export const setDecimalPointDetox = (value: Amount): string =>
  setDecimalPoint(value, true).replaceAll(Constants.unicodeCharacter.smallSpace, ' ');

type Numbered = {id?: number | string; sid?: number | string};

/**
 * Returns the entries whose number contains the query, with the number split around it: 3500140 →
 * 35, 001, 40.
 */
export const getSplitedTextInObject = <Entry extends Numbered>(
  entries: readonly Entry[],
  query: string,
  key: keyof Numbered = 'id',
): (Entry & {textArray: string[]})[] =>
  entries.flatMap(entry => {
    const text = toText(entry[key]);
    const start = text.indexOf(query);
    if (start < 0) {
      return [];
    }
    const before = text.slice(0, start);
    const after = text.slice(start + query.length);
    return {...entry, textArray: text === query ? [before, query] : [before, query, after]};
  });
