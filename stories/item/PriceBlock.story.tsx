/*
 * Shows the price block for the sample item under different sale conditions. Some stories change
 * the price fields; others change just the id, so that the data stored for that id makes the
 * difference.
 */
import type {ServerItem} from 'App/api/records/item';
import {PriceBlock} from 'App/screens/item/price/PriceBlock';
import {pageItem, saleIds, withItemPage} from '../helpers/itemPageSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'PriceBlock', decorators: withItemPage} satisfies StoryFile;

/**
 * The merge is shallow: a story's `prices` replaces the whole object, so it has to include `main`
 * again, equal to `price`.
 */
const show = (fields: Partial<ServerItem>) => () => (
  <PriceBlock item={{...pageItem, ...fields}} currencySign="₽" />
);

export const FullPrice = show({});
export const FullPriceDark = FullPrice;
export const FinalPrice = show({isPriceFixed: true});
/**
 * The discount is a rounded percentage: (59 - 29) / 59 is about 51 %.
 */
export const WithDiscount = show({
  price: 29,
  oldPrice: 59,
  prices: {main: 29, old: 59, discount: 51},
});
export const NotEnough = show({id: saleIds.soldOut});
export const SoldByWeight = show({
  id: saleIds.byWeight,
  price: 12.5,
  prices: {main: 12.5, unit: '100 г'},
  wholesale: {prices: {main: 10}},
});
/** Shows the price per piece, and the higher retail price. */
export const SoldInSets = show({
  id: saleIds.inSets,
  price: 500,
  prices: {main: 500, unit: 'набор'},
  wholesale: {prices: {main: 400}},
});
export const WithRetailFee = show({id: saleIds.withFee});
/**
 * Both tiers imply the same volume: 500 / 50 and 400 / 40 each give 10 litres.
 */
export const WithUnitPrices = show({
  prices: {main: 500, ref: 50, refUnit: 'л'},
  price: 500,
  wholesale: {name: 'Крупный опт', prices: {main: 400, ref: 40, refUnit: 'л'}},
});
