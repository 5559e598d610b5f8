import type {TrademarkListItem} from 'App/api/records/trademark';

/**
 * Headings that separate the marketplace's own trademarks from the others, by the index of the
 * trademark below. Empty unless the list contains both, own trademarks first.
 */
export const getHeadings = (trademarks: TrademarkListItem[]): Record<number, string> => {
  const firstOther = trademarks.findIndex(({isExclusive}) => isExclusive === false);
  return trademarks[0]?.isExclusive && firstOther > 0
    ? {0: 'Бренды Тавимарт', [firstOther]: 'Другие'}
    : {};
};
