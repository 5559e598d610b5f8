import type {BlockRecord} from 'App/api/records/block';
import {BlockPage} from 'App/components/blocks/BlockPage';
import {useBlockPage} from 'App/components/blocks/useBlockPage';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectOrderRevision} from 'App/store/order/placedOrders';

/**
 * Explains the bonuses. Reloads after each change of an order, because orders add and spend
 * bonuses.
 */
const BonusInfoScreen = () => {
  const changes = useAppSelector(selectOrderRevision);
  const page = useBlockPage({name: 'BonusInfo'}, changes);
  const getHostProps = ({component}: BlockRecord) =>
    component === 'List' ? {revision: changes} : undefined;
  return <BlockPage page={page} getHostProps={getHostProps} testID="bonusInfoScreen" />;
};

export default BonusInfoScreen;
