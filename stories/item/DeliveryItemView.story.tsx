/*
 * Shows the delivery block for the sample item and for another id.
 */
import {DeliveryItemView} from 'App/screens/item/DeliveryItemView';
import {action} from '../helpers/action';
import {pageItem, withItemPage} from '../helpers/itemPageSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'DeliveryItemView', decorators: withItemPage} satisfies StoryFile;

export const Regular = () => <DeliveryItemView itemId={pageItem.id} onRetry={action('onRetry')} />;
export const RegularDark = Regular;
/**
 * No loading flag is passed; the item id is the only difference from Regular.
 */
export const Loading = () => <DeliveryItemView itemId={1} onRetry={action('onRetry')} />;
