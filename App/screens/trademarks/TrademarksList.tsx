import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {Constants} from 'App/config/Constants';
import {useHideOnScroll} from 'App/helpers/hideOnScroll';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {scrollToTop} from 'App/helpers/hooks/useTopOnTabPress';
import {getSelectedCityId} from 'App/store/location';
import {trademarkActions} from 'App/store/trademarks';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import type {FlashListRef} from '@shopify/flash-list';
import {useRef, useState} from 'react';
import {useWindowDimensions, View} from 'react-native';
import {getOwnColumns, type TrademarkLine, toGroupLines} from './arrangeLines';
import {CategoryChips, CHIPS_HEIGHT} from './CategoryChips';
import {TrademarkLines} from './TrademarkLines';

const ALL = 'Все категории';

/**
 * Loads the marketplace's own trademarks by category. Empty categories are skipped, because their
 * chips would show nothing.
 */
const useOurTrademarks = () => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const ours = useAppSelector(({trademarks}) => trademarks.ours);
  const load = () => dispatch(trademarkActions.ourTrademarksRequest());
  useEffectWhenFocused(load, cityId ?? '');
  // Reload loaded trademarks when the connection returns. Without any, `RetryButton` does this.
  useRetryWhenOnline(ours ? load : undefined);
  // `ours` is undefined until the trademarks have loaded, and null if that has failed.
  return {groups: ours?.filter(({items}) => items?.length), hasFailed: ours === null, load};
};

/** The marketplace's own trademarks by category. */
export const TrademarksList = () => {
  const {groups, hasFailed, load} = useOurTrademarks();
  const {width} = useWindowDimensions();
  const [category, setCategory] = useState(ALL);
  const bar = useHideOnScroll();
  const list = useRef<FlashListRef<TrademarkLine>>(null);

  if (!groups?.length) {
    return hasFailed || groups ? (
      <RetryButton onPress={load} />
    ) : (
      <Loader style={ApplicationStyles.flex} />
    );
  }

  // Empty for `ALL`, and if a reload has removed the selected category. Then show all groups.
  const chosen = groups.filter(group => group.category === category);
  const columns = getOwnColumns(width);
  const choose = (pressed: string) => {
    IvuAnalytics.chipsClick(Constants.TrademarksTabLabels.our, pressed, '', 0, 'trademarks');
    setCategory(pressed === category ? ALL : pressed);
    // Scroll the list of the other category to its top, where the chips are visible.
    bar.trackScroll(0);
    scrollToTop(list);
  };

  return (
    <View style={ApplicationStyles.flex}>
      <TrademarkLines
        lines={toGroupLines(chosen.length ? chosen : groups, columns)}
        columns={columns}
        paddingTop={CHIPS_HEIGHT}
        listRef={list}
        onScroll={({nativeEvent}) => bar.trackScroll(nativeEvent.contentOffset.y)}
      />
      <CategoryChips
        categories={[ALL, ...groups.map(group => group.category ?? '')]}
        selected={chosen.length ? category : ALL}
        isHidden={bar.isHidden}
        onPress={choose}
      />
    </View>
  );
};
