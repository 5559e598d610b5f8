import {useSubmit} from 'App/components/forms/useSubmit';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {openCart} from 'App/navigation/openCart';
import {cartActions} from 'App/store/cart';

export type NoticeProps = {
  listId: string;
  /** Id of the notice. */
  noticeType: string;
  /** Ids of the notices that the user has already accepted. Only set during the checkout. */
  accepted?: string[];
  onClose: () => void;
};

/** Returns what the user can do with the items of a notice. */
export const useNoticeActions = ({noticeType, accepted, onClose}: NoticeProps) => {
  const dispatch = useAppDispatch();
  const {send, isSending} = useSubmit({responseAfterLeaving: 'dropped'});
  /** Closes the notice. If the notice has interrupted the checkout, continues the checkout. */
  const proceed = () => {
    onClose();
    if (accepted) {
      dispatch(cartActions.checkoutRequest({accepted: [...accepted, noticeType]}));
    }
  };
  return {
    isBusy: isSending,
    proceed,
    /** Excludes a group of items from the order. The other items can still be ordered. */
    excludeGroup: (group: number | string) =>
      send(
        reply =>
          dispatch(cartActions.changeCalculatedOrderRequest({group, isSelected: false, ...reply})),
        {onSuccess: proceed},
      ),
    removeAll: () =>
      send<boolean>(
        reply => dispatch(cartActions.clearAllRestrictedItems({noticeType, ...reply})),
        {onSuccess: hasOtherItems => (hasOtherItems ? proceed() : openCart())},
      ),
  };
};
