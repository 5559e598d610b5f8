import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {openGiftChoice} from 'App/components/cart/openGiftChoice';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {selectOfferedPromotionId} from 'App/store/gift';
import type {RootState} from 'App/store/rootReducer';
import {isOpenSwipeModal, stuffActions} from 'App/store/stuff';
import {useEffect, useLayoutEffect} from 'react';

const TOAST_ID = 'giftOffer';
/** Where the toast ends, below the system's bar. */
export const OFFER_END = 206;

export const hideGiftOffer = () => stuffActions.hideToastMessage(TOAST_ID);

/** Whether the offer is on screen: the list leaves it room. */
export const selectHasGiftOffer = ({stuff}: RootState) =>
  stuff.toastMessages.some(({id}) => id === TOAST_ID);

const report = (action: string) => IvuAnalytics.gifts(action, undefined, 'cart');

/**
 * Tells whoever comes to the cart that a present waits to be chosen. It would cover the rows that he reads on
 * to and shine over sheets, and the present stands among the rows too. For the same reason it soon goes by itself
 * when it comes late and so has no room of its own.
 */
export const useGiftOffer = ({isReadingOn, isLate}: {isReadingOn: boolean; isLate: boolean}) => {
  const dispatch = useAppDispatch();
  const isInSight = useIsScreenInSight();
  const promotionId = useAppSelector(selectOfferedPromotionId);
  const isSheetOpen = useAppSelector(isOpenSwipeModal);
  // Before the rows are seen, which leave it room.
  useLayoutEffect(() => {
    if (!isInSight || !promotionId) {
      return;
    }
    const hide = () => dispatch(hideGiftOffer());
    const choose = () => {
      hide();
      openGiftChoice(promotionId);
      report('notes');
    };
    const onHide = (isClosedByUser: boolean) => {
      hide();
      if (isClosedByUser) {
        report('close');
      }
    };
    dispatch(
      stuffActions.showToastMessage({
        toastType: Constants.toastType.warning,
        text: 'У вас подарок!',
        params: {
          id: TOAST_ID,
          hideManually: !isLate,
          action: {title: 'Выбрать', handlePress: choose},
          onHide,
        },
      }),
    );
    return () => void hide();
  }, [isInSight, promotionId, isLate, dispatch]);
  useEffect(() => {
    if (isInSight && promotionId && (isReadingOn || isSheetOpen)) {
      dispatch(hideGiftOffer());
    }
  }, [isInSight, promotionId, isReadingOn, isSheetOpen, dispatch]);
};
