import type {CatalogFilter} from 'App/api/records/filters';
import type {FilterSelection} from 'App/api/records/itemList';
import {FilterSection} from 'App/components/filters/FilterSection';
import {Chips} from 'App/components/ui/buttons/Chips';
import {FText} from 'App/components/ui/text/FText';
import {toggleFilterId} from 'App/helpers/catalog/selectedFilters';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {toText} from 'App/helpers/server/coerce';
import {
  type FilterChip,
  getFilterChips,
  selectedFiltersSelector,
} from 'App/store/catalog/filterChips';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import type {FilterControlProps} from './filterControl';

/** Number of chips that fit in about three lines. */
const useMaxCount = () => {
  const {width} = useOrientation().screen;
  if (width >= 840) {
    return 16;
  }
  return width >= 480 ? 12 : 8;
};

type ChosenFiltersProps = {
  filters: CatalogFilter[];
  selection: FilterSelection;
  /** Called with the remaining selection of a filter. */
  onChange: (change: FilterSelection) => void;
};

/**
 * First few selected values of all filters except the category. Each has a cross that removes it.
 */
export const ChosenFilters = ({filters, selection, onChange}: ChosenFiltersProps) => {
  const styles = useStyles();
  const chips = selectedFiltersSelector(filters, selection);
  const visibleChips = chips.slice(0, useMaxCount());
  const remove = ({filterKey, id}: FilterChip) =>
    onChange({
      [filterKey]: id === undefined ? undefined : toggleFilterId(selection[filterKey], id),
    });
  const rest = chips.length - visibleChips.length;
  return visibleChips.length ? (
    <View style={[styles.chips, styles.head]}>
      {visibleChips.map(chip => (
        <Chips
          key={`${chip.filterKey}-${chip.id}`}
          title={chip.name}
          item={chip}
          isSelected
          onPressCross={remove}
          testID={`selected-${chip.name}`}
        />
      ))}
      {rest > 0 && (
        <FText style={styles.more} testID="moreChips">
          Еще {rest}
        </FText>
      )}
    </View>
  ) : null;
};

/** Values of one filter, the selected ones first. */
export const FilterChips = ({filter, chosen, onChange, onPressAll}: FilterControlProps) => {
  const styles = useStyles();
  const maxCount = useMaxCount();
  const chips = getFilterChips(filter, chosen);
  // Check only the first hidden chip, because selected chips come first.
  const hasHiddenChoice = !!chips[maxCount]?.isChecked;
  const toggle = ({id = ''}: FilterChip) => onChange(toggleFilterId(chosen, id));
  return chips.length ? (
    <FilterSection filter={filter} onPressAll={chips.length > maxCount ? onPressAll : undefined}>
      <View style={styles.chips}>
        {chips.slice(0, maxCount).map(chip => (
          <Chips
            key={chip.id}
            title={toText(chip.name)}
            item={chip}
            isSelected={chip.isChecked}
            onPress={toggle}
            testID={chip.name}
          />
        ))}
        {hasHiddenChoice && <Chips title="..." isSelected onPress={onPressAll} testID="..." />}
      </View>
    </FilterSection>
  ) : null;
};

const useStyles = themed(theme => ({
  chips: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8},
  head: {paddingHorizontal: LAYOUT_INDENT, paddingBottom: 8},
  more: {...Fonts.type.bold12, color: theme.textMuted},
}));
