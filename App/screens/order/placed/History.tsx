import type {BlockRecord} from 'App/api/records/block';
import {BlockPage} from 'App/components/blocks/BlockPage';
import {useBlockPage} from 'App/components/blocks/useBlockPage';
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
  /** What stands there when a search finds nothing. */
  notFound: EmptyDataProps['type'];
  /** For the list of orders, or of goods. */
  listProps: object;
};

const Blocks = ({name, notFound, listProps, navigation, route}: HistoryProps) => {
  const {isSearch, query} = route.params;
  const changes = useAppSelector(selectOrderRevision);
  const page = useBlockPage({name, ...(query && {query})}, changes);
  // What is on screen stays until something else was found, or nothing could be.
  const [shown, setShown] = useState(page.blocks);
  const blocks = page.blocks ?? (page.hasFailed ? undefined : shown);
  if (blocks !== shown) {
    setShown(blocks);
  }

  // A new order stands first: whoever has placed one reads the list from its top.
  const placedId = useAppSelector(selectPlacedOrder)?.id;
  const [newestId, setNewestId] = useState(placedId);
  if (placedId && placedId !== newestId) {
    setNewestId(placedId);
  }

  const endSearch = () => navigation.setParams({isSearch: false, query: undefined});
  useHardwareBack(isSearch ? endSearch : undefined);

  const getHostProps = ({component}: BlockRecord) =>
    component === 'List' ? {revision: changes, ...listProps} : undefined;
  return (
    <BlockPage
      key={newestId}
      page={{...page, blocks}}
      getHostProps={getHostProps}
      empty={<EmptyData type={query ? notFound : 'emptyOrders'} onPress={endSearch} />}
    />
  );
};

/** What the buyer has ordered: all of it, or what he searches for in the header. */
export const History = (props: HistoryProps) =>
  useAppSelector(selectUser) ? <Blocks {...props} /> : <RetryButton needLogin />;
