import type {Item} from 'App/api/records/item';
import {usePriceSign} from 'App/components/items/usePriceSign';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getCardPrices, type ItemPriceInfo, isWholesaleFirst} from 'App/helpers/item/prices';
import {getItemRating} from 'App/helpers/item/ratings';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {selectItemStatus, selectStock} from 'App/store/itemStatus';
import {selectIsPrivatePerson} from 'App/store/user';

export const STOCK_TEXTS = {
  soldOut: 'Нет в наличии',
  notSoldHere: 'Товар недоступен в вашем регионе',
};

/** Returns the price that applies to the user: "80 ₽ опт", or "90 ₽ вместо 100 ₽" if reduced. */
const getPriceText = (prices: ItemPriceInfo, sign: string, isPrivatePerson: boolean) => {
  const {price, maxPrice, wholesale} = prices;
  const formatAmount = (amount?: number) => `${setDecimalPoint(amount)}${sign}`;
  if (isWholesaleFirst(prices, isPrivatePerson)) {
    return `${formatAmount(wholesale)} опт`;
  }
  if (!price) {
    return '';
  }
  const isReduced = !!maxPrice && maxPrice !== price;
  return isReduced
    ? `${formatAmount(price)} вместо ${formatAmount(maxPrice)}`
    : formatAmount(price);
};

/**
 * Returns the price or stock, and the rating, as a description for screen readers, because these
 * don't read the texts inside a link that has a label.
 */
export const useCardSummary = (item: Item) => {
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const stock = useAppSelector(state => selectStock(state, item.id));
  const isPrivatePerson = useAppSelector(selectIsPrivatePerson);
  const currencySign = usePriceSign(item.id);
  const {unit, ...prices} = getCardPrices(item, status);
  const {average} = getItemRating(item);

  const sign = unit ? `${currencySign}/${unit}` : currencySign;
  const priceOrStock =
    stock === 'inStock' ? getPriceText(prices, sign, isPrivatePerson) : STOCK_TEXTS[stock];
  const rating = average ? `оценка ${average}` : '';
  return [priceOrStock, rating].filter(Boolean).join(', ');
};
