import {useOrientation} from 'App/helpers/hooks/orientation';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {View} from 'react-native';
import {type CategoryTile, HomeCategory} from './HomeCategory';

type HomeCategoriesProps = {
  categories: readonly CategoryTile[];
  onCategoryPress: (category: CategoryTile) => void;
};

const WIDE_SCREEN = 720;

export const getNumColumns = (width: number) => (width >= WIDE_SCREEN ? 4 : 3);

export const getGap = (columns: number) => (columns === 4 ? 16 : 8);

export const getMaxWidth = (columns: number, width: number) =>
  (width - 2 * LAYOUT_INDENT - (columns - 1) * getGap(columns)) / columns;

/** Grid of categories with pictures. Doesn't scroll, because the page around it does. */
export const HomeCategories = ({categories, onCategoryPress}: HomeCategoriesProps) => {
  const {width} = useOrientation().screen;
  const columns = getNumColumns(width);
  const gap = getGap(columns);
  const tileWidth = getMaxWidth(columns, width);
  return (
    <View
      style={{flexDirection: 'row', flexWrap: 'wrap', gap, paddingHorizontal: LAYOUT_INDENT}}
      testID="homeCategories"
    >
      {categories.map((category, index) => (
        <View key={category.name} style={{width: Math.floor(tileWidth)}}>
          <HomeCategory
            category={category}
            onCategoryPress={onCategoryPress}
            maxWidth={tileWidth}
            testID={`categoryRow${index}`}
          />
        </View>
      ))}
    </View>
  );
};
