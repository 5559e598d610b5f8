/*
 * Renders the short cart row as an accessory, a sold-out item and a gift. Item statuses come from
 * the `withItemStatuses` decorator, while the gift variants are copies of one sample item.
 */
import {ShortRow} from 'App/components/cart/ShortRow';
import {action} from '../helpers/action';
import {categoryItems, itemSamples, withItemStatuses} from '../helpers/itemSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'ShortRow', decorators: withItemStatuses} satisfies StoryFile;

const {hit} = categoryItems;
const gift = {...hit, set_id: 1};
const choose = action('onUpdateItemInCart');

export const Accessory = () => <ShortRow item={hit} index={0} />;
export const OutOfStock = () => <ShortRow item={itemSamples.outOfStock} index={0} />;
export const Gift = () => <ShortRow item={gift} index={0} isGift onUpdateItemInCart={choose} />;
/**
 * Same props as Gift apart from `reserved_qty: 1`, so this field alone marks the gift as chosen.
 */
export const ChosenGift = () => (
  <ShortRow item={{...gift, reserved_qty: 1}} index={0} isGift onUpdateItemInCart={choose} />
);
export const GiftDisabled = () => <ShortRow item={gift} index={0} isGift disabled />;
