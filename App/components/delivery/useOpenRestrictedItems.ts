import type {DeliveryRestriction} from 'App/api/records/delivery';
import {usePushOnce} from 'App/navigation/usePushOnce';

/** Opens the goods of the cart that a service or a point refuses; absent where none are to blame. */
export const useOpenRestrictedItems = () => {
  const push = usePushOnce();
  return ({sids, isOfPost}: DeliveryRestriction & {isOfPost?: boolean}) => {
    const deliveryRestrictions = sids?.join();
    return deliveryRestrictions
      ? () =>
          push('OtherItemList', {
            listType: 'temperature',
            deliveryRestrictions,
            isRussianPostRestricted: isOfPost,
          })
      : undefined;
  };
};
