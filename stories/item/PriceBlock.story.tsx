import type {ServerItem} from 'App/api/records/item';
import {PriceBlock} from 'App/screens/item/PriceBlock';
import {pageItem, withItemPage} from '../helpers/itemPageSamples';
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
export const NotEnough = show({id: 1});
