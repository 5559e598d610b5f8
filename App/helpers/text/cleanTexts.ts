import {Constants} from 'App/config/Constants';
import {type TextLike, toText} from 'App/helpers/server/coerce';

/** Removes everything except digits, for example from an order number or a tax number. */
export const removeSymbolsInText = (text: TextLike): string => toText(text).replace(/\D/g, '');

/**
 * Cleans a list of article numbers. Commas and semicolons become spaces, so that the numbers stay
 * separate.
 */
export const removeSymbolsLeaveSpacesInText = (text: TextLike): string =>
  toText(text)
    .replace(/[,;]/g, ' ')
    .replace(/[^\d\s]/g, '');

/** Keeps each number on one line with the next word. */
export const getViewedCounterText = (text: TextLike): string =>
  toText(text).replace(/(\d)\s/g, `$1${Constants.unicodeCharacter.noBreakSpace}`);
