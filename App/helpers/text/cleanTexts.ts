import {Constants} from 'App/config/Constants';
import {type TextLike, toText} from 'App/helpers/server/coerce';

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
