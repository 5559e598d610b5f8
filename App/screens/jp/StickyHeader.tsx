import {SortList} from 'App/components/filters/bar/SortList';
import {Filters} from 'App/components/icons/lists';
import {Picker, type PickerHandle} from 'App/components/ui/pickers/Picker';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {described} from 'App/platform/described';
import {jpActions, type RequestTab} from 'App/store/jp';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {useRef} from 'react';
import {TouchableOpacity, View} from 'react-native';

const TABS = Object.entries(Constants.jpRequestTabs).map(([option, {label}]) => ({
  option: option as RequestTab,
  label,
}));

/** Sorting and filter of the participants' requests. */
export const StickyHeader = () => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const styles = useStyles();
  const filter = useAppSelector(({jp}) => jp.filter);
  const picker = useRef<PickerHandle>(null);
  return (
    <View style={styles.bar}>
      <View style={styles.sort}>
        <SortList sortType={Constants.sortType.jpOrganizerCabinet} />
      </View>
      <TouchableOpacity
        hitSlop={Metrics.hitSlopSize}
        onPress={() => picker.current?.show()}
        accessibilityRole="button"
        accessibilityLabel="Показать фильтры"
        {...described(Constants.jpRequestTabs[filter].label)}
      >
        <Filters color={theme.text} />
      </TouchableOpacity>
      <Picker
        ref={picker}
        title="Отображать"
        items={TABS}
        selectedOption={filter}
        onSubmit={tab => dispatch(jpActions.setRequestTab(tab))}
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  bar: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: LAYOUT_INDENT,
    borderBottomWidth: 1,
    borderBottomColor: theme.divider,
    backgroundColor: theme.background,
  },
  sort: {flex: 1},
}));
