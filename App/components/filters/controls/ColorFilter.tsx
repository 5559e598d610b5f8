import {FilterSection} from 'App/components/filters/FilterSection';
import {CheckmarkStroked} from 'App/components/icons/signs';
import {toggleFilterId} from 'App/helpers/catalog/selectedFilters';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {type FilterChip, getFilterChips} from 'App/store/catalog/filterChips';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Color} from './Color';
import type {FilterControlProps} from './filterControl';

/** Number of circles that fit in one row. */
const useMaxCount = () => {
  const {width} = useOrientation().screen;
  if (width >= 840) {
    return 17;
  }
  return width >= 480 ? 11 : 7;
};

type ColorCircleProps = {color: FilterChip; onPress: () => void};

const ColorCircle = ({color, onPress}: ColorCircleProps) => (
  <TouchableOpacity
    onPress={onPress}
    accessibilityRole="checkbox"
    accessibilityLabel={color.name}
    aria-checked={color.isChecked}
    testID={`${color.name}-${color.isChecked}`}
  >
    <Color color={color.option_color ?? ''} size={SIZE} />
    {color.isChecked && (
      <View style={styles.checkmark}>
        <CheckmarkStroked />
      </View>
    )}
  </TouchableOpacity>
);

/**
 * Colours of the items in a list. If many colours are selected, the row scrolls to show all of
 * them.
 */
export const ColorFilter = ({filter, chosen, onChange, onPressAll}: FilterControlProps) => {
  const maxCount = useMaxCount();
  const colors = getFilterChips(filter, chosen);
  const chosenCount = colors.filter(({isChecked}) => isChecked).length;
  return colors.length ? (
    <FilterSection filter={filter} onPressAll={colors.length > maxCount ? onPressAll : undefined}>
      <ScrollView
        horizontal
        scrollEnabled={chosenCount > maxCount}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.colors}
      >
        {colors.slice(0, Math.max(maxCount, chosenCount)).map(color => (
          <ColorCircle
            key={color.id}
            color={color}
            onPress={() => onChange(toggleFilterId(chosen, color.id ?? ''))}
          />
        ))}
      </ScrollView>
    </FilterSection>
  ) : null;
};

const SIZE = 32;

const styles = StyleSheet.create({
  colors: {gap: 8},
  checkmark: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
});
