import type {CatalogFilter, FilterValue} from 'App/api/records/filters';
import {Checkmark} from 'App/components/icons/signs';
import {FText} from 'App/components/ui/text/FText';
import {described} from 'App/platform/described';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type CategoryRow = FilterValue & {level: number};

const ALL_CATEGORIES: FilterValue = {name: 'Во всех категориях'};

/**
 * Returns "Во всех категориях", the path to the selected category, and its subcategories. If no
 * category is selected, returns only the main categories. `level` sets the indentation.
 */
const getRows = ({parents = [], values = []}: CatalogFilter, maxCount?: number): CategoryRow[] => {
  const path = parents.length > 0 ? [ALL_CATEGORIES, ...parents] : [];
  const subcategories = values.slice(0, maxCount);
  return [
    ...path.map((category, level) => ({...category, level})),
    ...subcategories.map(category => ({...category, level: path.length})),
  ];
};

type CategoryRowsProps = {
  filter: CatalogFilter;
  /** Maximum number of subcategories. Undefined for all. */
  maxCount?: number;
  indent: number;
  /** Receives the id of the selected category in an array, or undefined for all categories. */
  onChange: (ids?: (number | string)[]) => void;
};

export const CategoryRows = ({filter, maxCount, indent, onChange}: CategoryRowsProps) => {
  const theme = useTheme();
  const styles = useStyles();
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={filter.name}>
      {getRows(filter, maxCount).map(({id, name, level, selected, count, total_count}) => (
        <TouchableOpacity
          key={`${id}-${name}`}
          style={[styles.row, {paddingLeft: indent * level}]}
          onPress={() => onChange(id === undefined ? undefined : [id])}
          accessibilityRole="radio"
          accessibilityLabel={name}
          {...described(!selected && !!total_count && `${count ?? 0}`)}
          aria-checked={!!selected}
          testID={`categoryRow-${name}`}
        >
          <FText style={[styles.name, selected && styles.selected]} numberOfLines={1}>
            {name}
          </FText>
          {selected ? (
            <Checkmark width={16} height={16} color={theme.text} />
          ) : (
            !!total_count && <FText style={styles.count}>{count ?? 0}</FText>
          )}
        </TouchableOpacity>
      ))}
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 40},
  name: {...Fonts.type.base14, flex: 1, color: theme.text},
  selected: Fonts.type.bold14,
  count: {...Fonts.type.base14, color: theme.textMuted},
}));
