import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {OTHER_COLUMNS, toLines} from './arrangeLines';
import {ListFooter} from './ListFooter';
import {TrademarkLines} from './TrademarkLines';
import {useTrademarkList} from './useTrademarkList';

/** All trademarks except the marketplace's own. */
export const OtherTrademarksList = () => {
  const {items = [], isLoading, isLoaded, failure, loadMore, retry} = useTrademarkList();
  if (!items.length) {
    return isLoaded || failure ? (
      <RetryButton onPress={retry} />
    ) : (
      <Loader style={ApplicationStyles.flex} />
    );
  }
  return (
    <TrademarkLines
      lines={toLines(items, OTHER_COLUMNS)}
      columns={OTHER_COLUMNS}
      paddingTop={16}
      onEndReached={loadMore}
      ListFooterComponent={
        <ListFooter isLoading={isLoading} hasFailed={!!failure} onRetry={retry} />
      }
    />
  );
};
