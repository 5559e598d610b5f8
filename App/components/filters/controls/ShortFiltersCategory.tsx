import {FilterSection} from 'App/components/filters/FilterSection';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, TouchableOpacity} from 'react-native';
import {CategoryRows} from './CategoryRows';
import type {FilterControlProps} from './filterControl';

const MAX_COUNT = 5;

/** The first categories of a list, and the way to the others. */
export const ShortFiltersCategory = (props: FilterControlProps) => {
  const {filter, onChange, onPressAll} = props;
  const isDarkMode = useIsDarkMode();
  return (
    <FilterSection filter={filter} testID="shortCategoryList">
      <CategoryRows filter={filter} maxCount={MAX_COUNT} indent={8} onChange={onChange} />
      {(filter.values?.length ?? 0) > MAX_COUNT && (
        <TouchableOpacity
          onPress={onPressAll}
          accessibilityRole="button"
          accessibilityLabel="Все категории"
          testID="allCategories"
        >
          <FText style={[styles.all, isDarkMode && styles.allDark]}>Все категории</FText>
        </TouchableOpacity>
      )}
    </FilterSection>
  );
};

const styles = StyleSheet.create({
  all: {...Fonts.type.bold14, color: Colors.taviBlue},
  allDark: {color: Colors.lightBlueSky},
});
