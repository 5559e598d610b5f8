import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {Search} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {trademarkActions} from 'App/store/trademarks';
import {Colors} from 'App/theme/Colors';
import {TabBarStyles} from 'App/theme/TabBarStyles';
import {themed} from 'App/theme/themed';
import {useEffect, useState} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {OtherTrademarksList} from './OtherTrademarksList';
import {TrademarksList} from './TrademarksList';

const {our, other} = Constants.TrademarksTabLabels;
const TABS = [
  {label: our, List: TrademarksList, testID: 'tabOurTrademarks'},
  {label: other, List: OtherTrademarksList, testID: 'tabOtherTrademarks'},
];

/** The header tells how many there are, and leads to the search. */
const useHeader = ({navigation}: Pick<ScreenProps<'Trademarks'>, 'navigation'>) => {
  const dispatch = useAppDispatch();
  const count = useAppSelector(({trademarks}) => trademarks.count);
  useEffect(() => {
    dispatch(trademarkActions.trademarksStatsRequest());
  }, [dispatch]);
  useEffect(() => {
    const search = () => getInstance()?.navigate('TrademarkSearch');
    navigation.setParams({
      subtitle: count ? String(count) : undefined,
      data: [{Icon: Search, label: 'Поиск', onPress: search}],
    });
  }, [navigation, count]);
};

/** All trademarks: the marketplace's own, and the others. */
const TrademarkListNavigator = ({navigation}: ScreenProps<'Trademarks'>) => {
  const styles = getStyles(useIsDarkMode());
  const isInSight = useIsScreenInSight();
  const [label, setLabel] = useState<string>(our);
  // A list that has been opened keeps its place while the other one is shown.
  const [opened, setOpened] = useState<string[]>([our]);
  useHeader({navigation});
  useEffect(() => {
    if (isInSight) {
      IvuAnalytics.chipsClick(label, '', '', 0, 'trademarks');
    }
  }, [isInSight, label]);

  const open = (pressed: string) => {
    setLabel(pressed);
    setOpened(known => (known.includes(pressed) ? known : [...known, pressed]));
  };
  return (
    <View style={styles.page}>
      <View style={styles.tabs} accessibilityRole="tablist">
        {TABS.map(tab => (
          <TouchableOpacity
            key={tab.label}
            style={styles.tab}
            onPress={() => open(tab.label)}
            accessibilityRole="tab"
            aria-selected={tab.label === label}
            testID={tab.testID}
          >
            <FText style={[styles.label, tab.label === label && styles.activeLabel]}>
              {tab.label}
            </FText>
            {tab.label === label && <View style={styles.indicator} />}
          </TouchableOpacity>
        ))}
      </View>
      {TABS.filter(tab => opened.includes(tab.label)).map(({List, ...tab}) => (
        <View key={tab.label} style={tab.label === label ? styles.list : styles.hidden}>
          <List />
        </View>
      ))}
    </View>
  );
};

export default TrademarkListNavigator;

const getStyles = themed(isDarkMode => ({
  page: {flex: 1, backgroundColor: isDarkMode ? Colors.grey87 : Colors.white},
  tabs: {
    flexDirection: 'row',
    borderBottomWidth: 0.5,
    borderBottomColor: isDarkMode ? Colors.grey76 : Colors.grey12,
  },
  tab: {flex: 1, height: 48, alignItems: 'center', justifyContent: 'center'},
  label: {...TabBarStyles.labelStyle, color: isDarkMode ? Colors.grey38 : Colors.black38},
  activeLabel: {color: isDarkMode ? Colors.white : Colors.grey76},
  indicator: {...TabBarStyles.trademarksIndicatorNavBar, position: 'absolute', left: 0, right: 0},
  list: {flex: 1, overflow: 'hidden'},
  hidden: {display: 'none'},
}));
