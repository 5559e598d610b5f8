import {FirebaseCrashlytics} from 'App/analytics/FirebaseCrashlytics';
import {Sale} from 'App/components/icons/shop';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {Separator} from 'App/components/ui/layout/Separator';
import {Constants} from 'App/config/Constants';
import {getToggleChoice, isToggle} from 'App/helpers/catalog/catalogFilters';
import {toList} from 'App/helpers/server/coerce';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {StyleSheet, View} from 'react-native';
import {ColorFilter} from './ColorFilter';
import {FilterChips} from './FilterChips';
import type {FilterControlProps} from './filterControl';
import {RangeWithSlider} from './RangeWithSlider';
import {ShortFiltersCategory} from './ShortFiltersCategory';

export const CATEGORY_TREE = 'category_tree';

const COLORS = ['Color', 'ColoredCheckboxList'];

/** Filter that is on or off. Hidden if it is off and can't be selected. */
const Toggle = ({filter, chosen, onChange}: FilterControlProps) => {
  const {name = '', title_icon: icon} = filter;
  const isOn = !!chosen;
  if (!isOn && !toList(filter.values)[0]?.selectable) {
    return null;
  }
  return (
    <View style={styles.toggle}>
      <BooleanRow
        title={name}
        isChecked={isOn}
        isTitlePressable
        onCheckedChange={isNowOn => onChange(isNowOn ? getToggleChoice(filter) : undefined)}
        icon={icon && <Sale color={icon.color} isGradient={icon.fill === 'gradient'} />}
        testID={`booleanRow-${name}`}
      />
      <Separator />
    </View>
  );
};

/** One filter in the sheet with all filters. The control depends on the filter's type. */
export const FilterName = (props: FilterControlProps) => {
  const {key, name = '', class_name = ''} = props.filter;
  const log = () => FirebaseCrashlytics.logPress('filter', {name});
  const controlProps = {
    ...props,
    onChange: (chosen: unknown) => {
      log();
      props.onChange(chosen);
    },
    onPressAll: () => {
      log();
      props.onPressAll();
    },
  };
  if (key === CATEGORY_TREE) {
    return <ShortFiltersCategory {...controlProps} />;
  }
  if (isToggle(props.filter)) {
    return <Toggle {...controlProps} />;
  }
  if (COLORS.includes(class_name)) {
    return <ColorFilter {...controlProps} />;
  }
  if (Constants.rangeFilters.includes(class_name)) {
    return <RangeWithSlider {...controlProps} />;
  }
  return <FilterChips {...controlProps} />;
};

const styles = StyleSheet.create({toggle: {marginHorizontal: LAYOUT_INDENT}});
