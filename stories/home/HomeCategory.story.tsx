/*
 * Shows a single category tile, with and without a picture, in a box as wide as its `maxWidth`.
 */
import {type CategoryTile, HomeCategory} from 'App/components/home/HomeCategory';
import {View} from 'react-native';
import {noop} from '../helpers/action';
import {categoryTiles} from '../helpers/homeSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'HomeCategory', args: storyStyles.alignItemsCenter} satisfies StoryFile;

const render = (category: CategoryTile) => (
  <View style={{width: 100}}>
    <HomeCategory
      category={category}
      onCategoryPress={noop}
      maxWidth={100}
      testID="categoryRow-0"
    />
  </View>
);

/**
 * The cast only satisfies the compiler. With an empty sample list, `category` would be undefined
 * at run time.
 */
export const Regular = () => render(categoryTiles[0] as CategoryTile);
export const WithoutPicture = () => render({name: 'Творчество и рукоделие'});
