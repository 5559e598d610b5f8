/*
 * Shows an item as a row in two components, ItemRow and NewItemRow, each with its own factory over
 * the same category samples. The item status decorators wrap them all.
 */
import type {Item, ServerItem} from 'App/api/records/item';
import {ItemRow} from 'App/components/items/row/ItemRow';
import {NewItemRow} from 'App/components/items/row/NewItemRow';
import {categoryItems, itemSamples, withItemStatuses} from '../helpers/itemSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'ItemRow', decorators: withItemStatuses} satisfies StoryFile;

const {hit, withVariants, forLegalEntities, forAdults} = categoryItems;

/**
 * Empties four picture fields of the copy; a field left out here would keep the value from hit.
 */
const withoutPhoto: ServerItem = {...hit, image: '', img: '', imageSrc: '', photos: []};

const show = (item: Item) => () => <ItemRow item={item} index={0} testID="row" />;
/**
 * isStretched is optional, so stories that leave it out pass undefined on to NewItemRow.
 */
const showNew = (item: Item, isStretched?: boolean) => () => (
  <NewItemRow item={item} index={0} isStretched={isStretched} testID="row" />
);

export const Regular = show(hit);
export const RegularDark = Regular;
export const WithModifiers = show(withVariants);
export const LegalEntity = show(forLegalEntities);
export const Adult = show(forAdults);
export const NewDesign = showNew(withVariants);
export const NewDesignDark = NewDesign;
export const NewDesignStretched = showNew(hit, true);
export const NewDesignOutOfStock = showNew(itemSamples.outOfStock);
export const NewDesignWithoutPhoto = showNew(withoutPhoto);
