/*
 * Shows the breadcrumbs for the sample item, whose id and category must match the data that
 * `withItemPage` provides.
 */
import {Breadcrumbs} from 'App/screens/item/Breadcrumbs';
import {pageItem, withItemPage} from '../helpers/itemPageSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'Breadcrumbs',
  args: storyStyles.marginHorizontal,
  decorators: withItemPage,
} satisfies StoryFile;

export const RegularLight = () => (
  <Breadcrumbs itemId={pageItem.id} categoryId={pageItem.categoryId} />
);
export const RegularDark = RegularLight;
