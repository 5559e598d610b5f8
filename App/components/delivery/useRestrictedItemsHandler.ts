import type {DeliveryRestriction} from 'App/api/records/delivery';
import {usePushOnce} from 'App/navigation/usePushOnce';

/**
 * Returns a function that creates a press handler for a delivery restriction. The handler opens the
 * cart items that cause the restriction. If no items cause it, the handler is undefined.
 */
export const useRestrictedItemsHandler = () => {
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
