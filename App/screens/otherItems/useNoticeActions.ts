import {useSubmit} from 'App/components/forms/useSubmit';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {openCart} from 'App/navigation/openCart';
import {cartActions} from 'App/store/cart';

export type NoticeProps = {
  listId: string;
  noticeType: string;
  /** Ids of the notices that the user has already accepted. Only set during the checkout. */
  accepted?: string[];
  onClose: () => void;
};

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
