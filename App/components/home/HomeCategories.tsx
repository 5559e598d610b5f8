import {useOrientation} from 'App/helpers/hooks/orientation';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {FlashList} from '@shopify/flash-list';
import {StyleSheet, View} from 'react-native';
import {type CategoryTile, HomeCategory} from './HomeCategory';

type HomeCategoriesProps = {
  categories: CategoryTile[];
  onCategoryPress: (category: CategoryTile) => void;
};

const WIDE_SCREEN = 720;

export const getNumColumns = (width: number) => (width >= WIDE_SCREEN ? 4 : 3);

export const getGap = (columns: number) => (columns === 4 ? 16 : 8);

export const getMaxWidth = (columns: number, width: number) =>
  (width - 2 * LAYOUT_INDENT - (columns - 1) * getGap(columns)) / columns;

/** Categories as a grid of pictures. */
export const HomeCategories = ({categories, onCategoryPress}: HomeCategoriesProps) => {
  const isDarkMode = useIsDarkMode();
  const {width} = useOrientation().screen;
  const columns = getNumColumns(width);
  const gap = getGap(columns);
  const maxWidth = getMaxWidth(columns, width);
  return (
    <FlashList
      key={`homeCategories-numColumns-${columns}`}
      data={categories}
      numColumns={columns}
      keyExtractor={({name}) => name}
      renderItem={({item, index}) => (
        <View style={{paddingHorizontal: gap / 2, paddingBottom: gap}}>
          <HomeCategory
            category={item}
            onCategoryPress={onCategoryPress}
            maxWidth={maxWidth}
            testID={`categoryRow${index}`}
          />
        </View>
      )}
      showsVerticalScrollIndicator={false}
      style={isDarkMode ? ApplicationStyles.darkBackground : ApplicationStyles.whiteBackground}
      contentContainerStyle={[styles.content, {paddingHorizontal: LAYOUT_INDENT - gap / 2}]}
      testID="homeCategories"
    />
  );
};

const styles = StyleSheet.create({content: {paddingTop: 16, paddingBottom: 64}});
