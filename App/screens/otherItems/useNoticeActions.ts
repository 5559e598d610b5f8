import {useSubmit} from 'App/components/forms/useSubmit';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {openCart} from 'App/navigation/openCart';
import {cartActions} from 'App/store/cart';

export type NoticeProps = {
  listId: string;
  /** The notice's id. */
  noticeType: string;
  /** On the way to the checkout: the notices that the buyer has accepted before. */
  accepted?: string[];
  onClose: () => void;
};

/** What a buyer can do about the rows of a notice. */
export const useNoticeActions = ({noticeType, accepted, onClose}: NoticeProps) => {
  const dispatch = useAppDispatch();
  const {send, isSending} = useSubmit({ifLeft: 'dropped'});
  const goOn = () => {
    onClose();
    if (accepted) {
      dispatch(cartActions.checkoutRequest({accepted: [...accepted, noticeType]}));
    }
  };
  return {
    isBusy: isSending,
    goOn,
    /** Orders the rest of the cart without a group of rows. */
    leaveOut: (group: number | string) =>
      send(
        reply =>
          dispatch(cartActions.changeCalculatedOrderRequest({group, isSelected: false, ...reply})),
        {onSuccess: goOn},
      ),
    removeAll: () =>
      send<boolean>(
        reply => dispatch(cartActions.clearAllRestrictedItems({noticeType, ...reply})),
        {onSuccess: hasOthers => (hasOthers ? goOn : openCart)()},
      ),
  };
};
