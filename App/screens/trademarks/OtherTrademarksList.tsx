import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {OTHER_COLUMNS, toLines} from './arrangeLines';
import {ListEnd} from './ListEnd';
import {TrademarkLines} from './TrademarkLines';
import {useTrademarkPages} from './useTrademarkPages';

/** All trademarks but the marketplace's own. */
export const OtherTrademarksList = () => {
  const {items = [], isLoading, isAnswered, failure, loadMore, retry} = useTrademarkPages();
  if (!items.length) {
    return isAnswered || failure ? (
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
      ListFooterComponent={<ListEnd isLoading={isLoading} hasFailed={!!failure} onRetry={retry} />}
    />
  );
};
