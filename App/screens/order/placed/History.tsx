import type {BlockRecord} from 'App/api/records/block';
import {BlockPage} from 'App/components/blocks/BlockPage';
import {type BlockPageData, useBlockPage} from 'App/components/blocks/useBlockPage';
import {useLastKnown} from 'App/components/forms/useLastKnown';
import {EmptyData, type EmptyDataProps} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useHardwareBack} from 'App/helpers/hooks/useHardwareBack';
import type {ScreenProps} from 'App/navigation/screen';
import {selectOrderRevision} from 'App/store/order/placedOrders';
import {selectPlacedOrder} from 'App/store/order/placing';
import {selectUser} from 'App/store/user';
import {useState} from 'react';

type HistoryName = 'OrderHistory' | 'GoodsOrderHistory';

type HistoryProps = Pick<ScreenProps<HistoryName>, 'navigation' | 'route'> & {
  name: HistoryName;
  /** Empty state for a search without results. */
  notFound: EmptyDataProps['type'];
  /** Props for the page's `List` block. */
  listProps: object;
};

/** Returns the previous blocks while new ones load, for example for another search. */
const useVisibleBlocks = ({blocks, hasFailed}: BlockPageData) => {
  const [lastBlocks, setLastBlocks] = useState(blocks);
  const visibleBlocks = blocks ?? (hasFailed ? undefined : lastBlocks);
  if (visibleBlocks !== lastBlocks) {
    setLastBlocks(visibleBlocks);
  }
  return visibleBlocks;
};

const Blocks = ({name, notFound, listProps, navigation, route}: HistoryProps) => {
  const {isSearch, query} = route.params;
  const orderRevision = useAppSelector(selectOrderRevision);
  const page = useBlockPage({name, ...(query && {query})}, orderRevision);
  const blocks = useVisibleBlocks(page);
  const newestOrderId = useLastKnown(useAppSelector(selectPlacedOrder)?.id);

  const endSearch = () => navigation.setParams({isSearch: false, query: undefined});
  useHardwareBack(isSearch ? endSearch : undefined);

  const getHostProps = ({component}: BlockRecord) =>
    component === 'List' ? {revision: orderRevision, ...listProps} : undefined;
  return (
    <BlockPage
      // Remount the list after an order was placed, so that it opens at the top, where the new
      // order is.
      key={newestOrderId}
      page={{...page, blocks}}
      getHostProps={getHostProps}
      empty={<EmptyData type={query ? notFound : 'emptyOrders'} onPress={endSearch} />}
    />
  );
};

/**
 * The user's orders or received items. Shows only search results while the header contains a search
 * text.
 */
export const History = (props: HistoryProps) =>
  useAppSelector(selectUser) ? <Blocks {...props} /> : <RetryButton needLogin />;
