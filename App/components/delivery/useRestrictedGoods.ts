import type {DeliveryRestriction} from 'App/api/records/delivery';
import {usePushOnce} from 'App/navigation/usePushOnce';

/** Opens the goods of the cart that a service or a point refuses; absent where none are to blame. */
export const useRestrictedGoods = () => {
  const push = usePushOnce();
  return ({sids}: DeliveryRestriction) =>
    sids?.length
      ? () => push('OtherItemList', {listType: 'temperature', deliveryRestrictions: sids})
      : undefined;
};
