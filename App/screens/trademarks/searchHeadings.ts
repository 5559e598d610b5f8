import type {TrademarkListItem} from 'App/api/records/trademark';

/**
 * Returns headings by the index of the trademark that they are above. There are only headings if
 * the marketplace's own trademarks come first and others follow.
 */
export const getHeadings = (trademarks: TrademarkListItem[]): Record<number, string> => {
  const firstOther = trademarks.findIndex(({isExclusive}) => isExclusive === false);
  return trademarks[0]?.isExclusive && firstOther > 0
    ? {0: 'Бренды Тавимарт', [firstOther]: 'Другие'}
    : {};
};
