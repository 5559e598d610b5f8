import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {Search} from 'App/components/icons';
import {TopTabs} from 'App/components/ui/layout/TopTabs';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useShownTab} from 'App/helpers/hooks/useShownTab';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {trademarkActions} from 'App/store/trademarks';
import {useEffect} from 'react';
import {OtherTrademarksList} from './OtherTrademarksList';
import {TrademarksList} from './TrademarksList';

const {our, other} = Constants.TrademarksTabLabels;
const TABS = [
  {name: our, label: our, content: <TrademarksList />, testID: 'tabOurTrademarks'},
  {name: other, label: other, content: <OtherTrademarksList />, testID: 'tabOtherTrademarks'},
];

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

const TrademarkListNavigator = (props: ScreenProps<'Trademarks'>) => {
  const isFocused = useIsScreenFocused();
  const {shown, onPress} = useShownTab<string>(props, our, other);
  useHeader(props);
  useEffect(() => {
    if (isFocused) {
      IvuAnalytics.chipsClick(shown, '', '', 0, 'trademarks');
    }
  }, [isFocused, shown]);
  return <TopTabs tabs={TABS} shown={shown} onPress={onPress} />;
};

export default TrademarkListNavigator;
