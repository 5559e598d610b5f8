import {Constants} from 'App/config/Constants';
import {type TextLike, toText} from 'App/helpers/server/answers';

/** Leaves only the digits: of order numbers, tax numbers, codes. */
export const removeSymbolsInText = (text: TextLike): string => toText(text).replace(/\D/g, '');

/** Leaves numbers with the space between them, which a comma or a semicolon stands for too. */
export const removeSymbolsLeaveSpacesInText = (text: TextLike): string =>
  toText(text)
    .replace(/[,;]/g, ' ')
    .replace(/[^\d\s]/g, '');

/** Keeps each number on one line with the word after it. */
export const getViewedCounterText = (text: TextLike): string =>
  toText(text).replace(/(\d)\s/g, `$1${Constants.unicodeCharacter.noBreakSpace}`);

const SERVER_MARKS = [
  ['руб.', '₽'],
  ['&ndash;', '–'],
  ['&mdash;', '—'],
  ['&thinsp;', ' '],
  ['&laquo;', '«'],
  ['&raquo;', '»'],
  ['&nbsp;', ' '],
  ['&quot;', '"'],
  ['&amp;', '&'],
] as const;

/** Prepares a description of the server for display: whole links, no stray white space, real characters. */
export const htmlTransform = (html?: string | null): string => {
  const source = toText(html);
  if (!source) {
    return '';
  }
  const wrapped = source.startsWith('<') ? source : `<span>${source}</span>`;
  const linked = wrapped.includes('"//')
    ? wrapped.replaceAll('"//', '"https://')
    : wrapped.replaceAll('=//', '=https://');
  const clean = linked.replace(/\r?\n\t|\t|\r\n/g, '').replace(/ +/g, ' ');
  return SERVER_MARKS.reduce((text, [mark, sign]) => text.replaceAll(mark, sign), clean).replaceAll(
    '</sup>',
    ' </sup>',
  );
};
