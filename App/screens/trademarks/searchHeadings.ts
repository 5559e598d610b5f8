import type {TrademarkListItem} from 'App/api/records/trademark';

/** The headings by the row that they stand above. One kind alone needs none. */
export const getHeadings = (trademarks: TrademarkListItem[]): Record<number, string> => {
  const firstOther = trademarks.findIndex(({isExclusive}) => isExclusive === false);
  return trademarks[0]?.isExclusive && firstOther > 0
    ? {0: 'Бренды Тавимарт', [firstOther]: 'Другие'}
    : {};
};
