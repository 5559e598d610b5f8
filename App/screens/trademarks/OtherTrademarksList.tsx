import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useWhenInSight} from 'App/helpers/hooks/useWhenInSight';
import {getSelectedCityId} from 'App/store/location';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {ListEnd} from './ListEnd';
import {TrademarkLines} from './TrademarkLines';
import {OTHER_COLUMNS, toLines} from './trademarkLines';
import {useTrademarkPages} from './useTrademarkPages';

/** All trademarks but the marketplace's own. */
export const OtherTrademarksList = () => {
  const {items = [], isLoading, hasFailed, load, loadMore, retry} = useTrademarkPages();
  const cityId = useAppSelector(getSelectedCityId);
  useWhenInSight(load, cityId ?? '');

  if (!items.length) {
    return isLoading ? <Loader style={ApplicationStyles.flex} /> : <RetryButton onPress={load} />;
  }
  return (
    <TrademarkLines
      lines={toLines(items, OTHER_COLUMNS)}
      columns={OTHER_COLUMNS}
      paddingTop={16}
      onEndReached={loadMore}
      ListFooterComponent={<ListEnd isLoading={isLoading} hasFailed={hasFailed} onRetry={retry} />}
    />
  );
};
