import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {openGiftChoice} from 'App/components/cart/openGiftChoice';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {selectOfferedPromotionId} from 'App/store/gift';
import type {RootState} from 'App/store/rootReducer';
import {isOpenSwipeModal, stuffActions} from 'App/store/stuff';
import {useEffect, useLayoutEffect, useState} from 'react';

const TOAST_ID = 'giftOffer';
/** Where the toast ends, below the system's bar. */
const END = 206;
/** From here on the list keeps the buyer's place when something above changes its height. */
const FAR = 600;

export const hideGiftOffer = () => stuffActions.hideToastMessage(TOAST_ID);

const selectHasGiftOffer = ({stuff}: RootState) =>
  stuff.toastMessages.some(({id}) => id === TOAST_ID);

const report = (action: string) => IvuAnalytics.gifts(action, undefined, 'cart');

/**
 * Tells whoever comes to the cart that a present waits to be chosen. It would cover the rows that he reads on
 * to and shine over sheets, and the present stands among the rows too. For the same reason it soon goes by itself
 * when it comes late and so has no room of its own.
 */
const useGiftOffer = ({isReadingOn, isLate}: {isReadingOn: boolean; isLate: boolean}) => {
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

type OfferState = {
  /** Where the list begins below the system's bar. */
  listStart: number;
  /** The buyer was there before it, and hasn't seen it yet. It gets no room. */
  isNews: boolean;
  /** It is gone, but its room is still needed. */
  isHeld: boolean;
};

/** The offer lies over the list, which leaves it room. The room stays while it would pull the rows along. */
export const useGiftOfferRoom = ({listStart, isNews, isHeld}: OfferState) => {
  const room = END - listStart;
  const [place, setPlace] = useState<'top' | 'near' | 'far'>('top');
  useGiftOffer({isReadingOn: place !== 'top', isLate: isNews});
  const hasOffer = useAppSelector(selectHasGiftOffer) && !isNews;
  const [hasRoom, setHasRoom] = useState(false);
  if (place !== 'near' && !isHeld && hasRoom !== hasOffer) {
    setHasRoom(hasOffer);
  }
  return {
    height: hasRoom ? room : 0,
    follow: (offset: number) => {
      const passed = offset > FAR ? 'far' : 'near';
      setPlace(offset > room ? passed : 'top');
    },
  };
};
