import {ChipStrip} from 'App/components/filters/bar/ChipStrip';
import {Filters} from 'App/components/icons/lists';
import {Chips} from 'App/components/ui/buttons/Chips';
import type {PickupFilterItem} from 'App/helpers/delivery/pickupFilters';
import {Colors} from 'App/theme/Colors';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';

type DeliveryFiltersProps = {
  popularFilters: PickupFilterItem[];
  onPress: (item: PickupFilterItem) => void;
};

/** Filter chips for the pickup points. The first chip opens all filters. */
export const DeliveryFilters = ({popularFilters, onPress}: DeliveryFiltersProps) => {
  const theme = useTheme();
  const styles = useStyles();
  return (
    <ChipStrip style={styles.strip} testID="filtersCarousel">
      {popularFilters.map(item => {
        const {label, shortLabel, queryParam, value, isEnabled, isSelected} = item;
        // The chip that opens all filters has an icon instead of a title.
        const title = shortLabel || label;
        const isDisabled = !isEnabled && !isSelected;
        return (
          <Chips
            key={queryParam + value}
            title={title}
            accessibilityLabel={title || 'Все фильтры'}
            renderIcon={() => (
              <Filters width={16} height={16} color={isSelected ? Colors.white : theme.text} />
            )}
            item={item}
            onPress={onPress}
            isSelected={isSelected}
            isDisabled={isDisabled}
            style={[styles.chip, isSelected && styles.selected]}
            titleStyle={isSelected ? styles.selectedTitle : isDisabled && styles.disabled}
            testID={title || 'filters'}
          />
        );
      })}
    </ChipStrip>
  );
};

const useStyles = themed(theme => ({
  strip: {gap: 4},
  chip: {
    minHeight: 32,
    opacity: 1,
    backgroundColor: theme.control,
    boxShadow: `0 1px 4px ${Colors.black24}`,
  },
  selected: {backgroundColor: Colors.taviBlue},
  selectedTitle: {color: Colors.white},
  disabled: {color: theme.textMuted},
}));
