/*
 * Renders `ItemViewBlur` in three forms chosen by flags: `isCategory`, `isList`, or neither for a
 * single item.
 */
import {ItemViewBlur} from 'App/components/catalog/ItemViewBlur';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'ItemViewBlur', args: storyStyles.flex} satisfies StoryFile;

export const Category = () => <ItemViewBlur isCategory />;
export const Item = () => <ItemViewBlur />;
export const List = () => <ItemViewBlur isList />;
export const ItemDark = Item;
