import type {BlockRecord} from 'App/api/records/block';
import {BlockPage} from 'App/components/blocks/BlockPage';
import {useBlockPage} from 'App/components/blocks/useBlockPage';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectOrderRevision} from 'App/store/order/placedOrders';

/** Reloads after each change of an order, because orders add and spend bonuses. */
const BonusInfoScreen = () => {
  const orderRevision = useAppSelector(selectOrderRevision);
  const page = useBlockPage({name: 'BonusInfo'}, orderRevision);
  const getHostProps = ({component}: BlockRecord) =>
    component === 'List' ? {revision: orderRevision} : undefined;
  return <BlockPage page={page} getHostProps={getHostProps} testID="bonusInfoScreen" />;
};

export default BonusInfoScreen;
