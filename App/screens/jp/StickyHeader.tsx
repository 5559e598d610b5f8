import {SortList} from 'App/components/filters/bar/SortList';
import {Filters} from 'App/components/icons/lists';
import {Picker, type PickerHandle} from 'App/components/ui/pickers/Picker';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {described} from 'App/platform/described';
import {jpActions, type RequestTab} from 'App/store/jp';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {useRef} from 'react';
import {TouchableOpacity, View} from 'react-native';

const TABS = Object.entries(Constants.jpRequestTabs).map(([option, {label}]) => ({
  option: option as RequestTab,
  label,
}));

/** Above the participants' requests: their order, and which of them are shown. */
export const StickyHeader = () => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const styles = getStyles(isDarkMode);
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
        <Filters color={isDarkMode ? Colors.white : Colors.grey87} />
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

const getStyles = themed(isDarkMode => ({
  bar: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: LAYOUT_INDENT,
    borderBottomWidth: 1,
    borderBottomColor: isDarkMode ? Colors.grey76 : Colors.grey12,
    backgroundColor: isDarkMode ? Colors.grey87 : Colors.white,
  },
  sort: {flex: 1},
}));
