import type {Item} from 'App/api/records/item';
import {usePriceSign} from 'App/components/items/usePriceSign';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getCardPrices, isWholesaleFirst} from 'App/helpers/item/prices';
import {getItemRating} from 'App/helpers/item/ratings';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {selectItemStatus, selectStock} from 'App/store/itemStatus';
import {selectIsPrivatePerson} from 'App/store/user';

export const STOCK_TEXTS = {
  soldOut: 'Нет в наличии',
  notSoldHere: 'Товар недоступен в вашем регионе',
};

/**
 * Returns the price or stock, and the rating, as a description for screen readers, because these
 * don't read the texts inside a link that has a label.
 */
export const useCardSummary = (item: Item) => {
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const stock = useAppSelector(state => selectStock(state, item.id));
  const isPrivatePerson = useAppSelector(selectIsPrivatePerson);
  const sign = usePriceSign(item.id);
  const {unit, ...prices} = getCardPrices(item, status);
  const {average} = getItemRating(item);

  const formatAmount = (amount?: number) =>
    `${setDecimalPoint(amount)}${sign}${unit ? `/${unit}` : ''}`;
  const getPrice = () => {
    if (isWholesaleFirst(prices, isPrivatePerson)) {
      return `${formatAmount(prices.wholesale)} опт`;
    }
    const {price, maxPrice} = prices;
    return (
      !!price &&
      formatAmount(price) +
        (maxPrice && maxPrice !== price ? ` вместо ${formatAmount(maxPrice)}` : '')
    );
  };
  return [stock === 'inStock' ? getPrice() : STOCK_TEXTS[stock], !!average && `оценка ${average}`]
    .filter(Boolean)
    .join(', ');
};
