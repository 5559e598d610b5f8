/*
 * Shows ItemCards for different kinds of item and in modes such as search, wish list and analogs.
 * The factory renders one card in a fixed-width View, and the decorators supply item statuses.
 */
import type {Item, ServerItem} from 'App/api/records/item';
import {ItemCards, type ItemCardsProps} from 'App/components/items/ItemCards';
import {View} from 'react-native';
import {pageItem} from '../helpers/itemPageSamples';
import {categoryItems, itemSamples, withItemStatuses} from '../helpers/itemSamples';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'ItemCards',
  args: storyStyles.alignItemsCenter,
  decorators: withItemStatuses,
} satisfies StoryFile;

const {hit, discounted, withVariants, forLegalEntities, forAdults} = categoryItems;
const {outOfStock} = itemSamples;

const show =
  (item: Item, props: Partial<ItemCardsProps> = {}) =>
  () => (
    <View style={{width: 171}}>
      <ItemCards item={item} index={0} testID="card" {...props} />
    </View>
  );

/**
 * One piece is 20 metres in both price sets, but main and ref trade places: prices has main 334.95
 * per metre and ref 6699 (334.95 × 20), while wholesale has main 5399 per piece and ref 269.95 per
 * metre (269.95 × 20 = 5399).
 */
const byMetre: ServerItem = {
  ...hit,
  prices: {main: 334.95, ref: 6699, unit: 'пог. м'},
  wholesale: {prices: {main: 5399, ref: 269.95, refUnit: 'пог. м', unit: 'шт'}},
};
const ignore = () => undefined;
/**
 * WithoutGradient uses this as a JSX tag, so the name needs its capital; a lowercase tag would be
 * read as a built-in element.
 */
const ToPrivatePerson = show(hit);

export const Regular = show(hit);
export const RegularDark = Regular;
/**
 * In the state, the outer user is the store section and the inner one is the person in it.
 */
export const WithoutGradient = () => (
  <MockStore state={{user: {user: {id: 1, person_type: 1}}}}>
    <ToPrivatePerson />
  </MockStore>
);
export const WithModifiers = show(withVariants, {onShowModalActions: ignore});
export const WithModifiersOldItem = show(pageItem);
export const Stretched = show(discounted, {isStretched: true});
export const Analogs = show(discounted, {isAnalog: true});
export const StretchedAnalogs = show(discounted, {isStretched: true, isAnalog: true});
export const Search = show(hit, {isSearch: true});
export const Wish = show(hit, {isWishList: true, onPressAnalogs: ignore});
export const Selected = show(hit, {selection: {isSelected: () => true, toggle: ignore}});
export const ByMetre = show(byMetre);
export const OutOfStock = show(outOfStock);
export const OutOfStockDark = OutOfStock;
export const LegalEntity = show(forLegalEntities);
export const Adult = show(forAdults);
