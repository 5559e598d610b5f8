import {FilterSection} from 'App/components/filters/FilterSection';
import {FText} from 'App/components/ui/text/FText';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';
import {CategoryRows} from './CategoryRows';
import type {FilterControlProps} from './filterControl';

const MAX_COUNT = 5;

/** First few categories, and a link to all of them. */
export const ShortFiltersCategory = (props: FilterControlProps) => {
  const {filter, onChange, onPressAll} = props;
  const styles = useStyles();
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
          <FText style={styles.all}>Все категории</FText>
        </TouchableOpacity>
      )}
    </FilterSection>
  );
};

const useStyles = themed(theme => ({
  all: {...Fonts.type.bold14, color: theme.accent},
}));
