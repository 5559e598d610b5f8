import type {ServerItem} from 'App/api/records/item';
import {PriceBlock} from 'App/screens/item/PriceBlock';
import {pageItem, soldOutId, withItemPage} from '../helpers/itemPageSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'PriceBlock', decorators: withItemPage} satisfies StoryFile;

const show = (fields: Partial<ServerItem>) => () => (
  <PriceBlock item={{...pageItem, ...fields}} currencySign="₽" />
);

export const FullPrice = show({});
export const FullPriceDark = FullPrice;
export const FinalPrice = show({isPriceFixed: true});
export const WithDiscount = show({
  price: 29,
  oldPrice: 59,
  prices: {main: 29, old: 59, discount: 51},
});
export const NotEnough = show({id: soldOutId});
export const SoldByWeight = show({id: 2, prices: {main: 12.5, unit: '100 г'}, price: 12.5});
export const WithUnitPrices = show({
  prices: {main: 500, ref: 50, refUnit: 'л'},
  price: 500,
  wholesale: {name: 'Крупный опт', prices: {main: 400, ref: 40, refUnit: 'л'}},
});
