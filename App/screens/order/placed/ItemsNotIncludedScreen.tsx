import {requireUser} from 'App/components/auth/requireRole';
import {BlockPage} from 'App/components/blocks/BlockPage';
import {useBlockPage} from 'App/components/blocks/useBlockPage';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {getOrderId} from 'App/helpers/order/orderId';
import type {ScreenProps} from 'App/navigation/screen';

const ItemsNotIncluded = ({orderId}: {orderId: number}) => {
  const page = useBlockPage({name: 'ItemsNotIncluded', orderId});
  return <BlockPage page={page} testID="itemsNotIncludedScreen" />;
};

/** Items that were sold out before the order was packed. */
const ItemsNotIncludedScreen = ({route}: ScreenProps<'ItemsNotIncluded'>) => {
  const orderId = getOrderId(route.params);
  return orderId ? <ItemsNotIncluded orderId={orderId} /> : <EmptyData type="nothingFound" />;
};

export default requireUser(ItemsNotIncludedScreen);
