import {useAppDispatch} from 'App/helpers/hooks/store';
import {notePage} from 'App/navigation/notePage';
import {openCart} from 'App/navigation/openCart';
import {cartActions} from 'App/store/cart';
import {useState} from 'react';

export type NoticeProps = {
  listId: string;
  /** The notice's id. */
  noticeType: string;
  /** On the way to the checkout: the notices that the buyer has accepted before. */
  accepted?: string[];
  onClose: () => void;
};

/** What a buyer can do about the rows of a notice. */
export const useNoticeSteps = ({noticeType, accepted, onClose}: NoticeProps) => {
  const dispatch = useAppDispatch();
  const [isBusy, setIsBusy] = useState(false);
  const end = () => setIsBusy(false);
  /** After an answer, only who has waited for it is led on. */
  const begin = () => {
    const isHere = notePage();
    setIsBusy(true);
    return () => {
      end();
      return isHere();
    };
  };

  const goOn = () => {
    onClose();
    if (accepted) {
      dispatch(cartActions.checkoutRequest({accepted: [...accepted, noticeType]}));
    }
  };
  return {
    isBusy,
    goOn,
    /** Orders the rest of the cart without a group of rows. */
    leaveOut: (group: number | string) => {
      const isHere = begin();
      dispatch(
        cartActions.changeCalculatedOrderRequest({
          group,
          isSelected: false,
          onSuccess: () => isHere() && goOn(),
          onFailure: end,
        }),
      );
    },
    removeAll: () => {
      const isHere = begin();
      dispatch(
        cartActions.clearAllRestrictedItems({
          noticeType,
          onSuccess: hasOthers => isHere() && (hasOthers ? goOn : openCart)(),
          onFailure: end,
        }),
      );
    },
  };
};
