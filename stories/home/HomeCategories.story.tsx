/*
 * Shows the home page's category list with the shared sample tiles; Dark is the same component
 * under another export name.
 */
import {HomeCategories} from 'App/components/home/HomeCategories';
import {iosAction} from '../helpers/action';
import {categoryTiles} from '../helpers/homeSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'HomeCategories', args: storyStyles.flex} satisfies StoryFile;

export const Regular = () => (
  <HomeCategories categories={categoryTiles} onCategoryPress={iosAction('category')} />
);
export const Dark = Regular;
