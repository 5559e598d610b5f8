/*
 * Shows the unit for an item that is not in stock, with its full list closed and open, as set by a
 * prop.
 */
import {NotInStockItemUnit} from 'App/screens/item/NotInStockItemUnit';
import {action} from '../helpers/action';
import {pageItem} from '../helpers/itemPageSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'NotInStockItemUnit'} satisfies StoryFile;

const show = (isOpen: boolean) => () => (
  <NotInStockItemUnit item={pageItem} showFullList={isOpen} onPress={action('onPress')} />
);

export const Regular = show(false);
export const Open = show(true);
