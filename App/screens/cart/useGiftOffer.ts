import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {openGiftChoice} from 'App/components/cart/openGiftChoice';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {type ListRef, scrollToTop} from 'App/helpers/hooks/useTopOnTabPress';
import {selectOfferedPromotionId} from 'App/store/gift';
import type {RootState} from 'App/store/rootReducer';
import {isOpenSwipeModal, stuffActions} from 'App/store/stuff';
import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useEffectEvent, useLayoutEffect, useRef, useState} from 'react';

const TOAST_ID = 'giftOffer';
/** Where the toast ends, below the system's bar. */
const END = 206;
/** From here on the list keeps the buyer's place when something above changes its height. */
const FAR = 600;

export const hideGiftOffer = () => stuffActions.hideToastMessage(TOAST_ID);

/** One that stays until the buyer closes it, and so needs room of its own. */
const selectIsOfferStaying = ({stuff}: RootState) =>
  stuff.toastMessages.some(({id, params}) => id === TOAST_ID && !!params?.hideManually);

const report = (action: string) => IvuAnalytics.gifts(action, undefined, 'cart');

type OfferState = {
  list: ListRef;
  /** The buyer was there before it, and hasn't seen it yet. */
  isNews: boolean;
  isReadingOn: boolean;
  hasRoom: boolean;
};

/**
 * Tells whoever comes to the cart that a present waits to be chosen. It would cover the rows that he reads on
 * to and shine over sheets, and the present stands among the rows too. For the same reason it soon goes by itself
 * when it comes late and so has no room of its own, and returns with its present only where its room still stands.
 */
const useGiftOffer = ({list, isNews, isReadingOn, hasRoom}: OfferState) => {
  const dispatch = useAppDispatch();
  const navigation = useContext(NavigationContext);
  const isInSight = useIsScreenInSight();
  const promotionId = useAppSelector(selectOfferedPromotionId);
  const isSheetOpen = useAppSelector(isOpenSwipeModal);
  /** The promotions that he has been told of since he is here. */
  const told = useRef(new Set<number>());
  const tell = useEffectEvent((id: number) => {
    const isFirst = !told.current.size;
    if (told.current.has(id) && !hasRoom) {
      return;
    }
    told.current.add(id);
    const hide = () => dispatch(hideGiftOffer());
    const choose = () => {
      hide();
      openGiftChoice(id);
      report('notes');
      // He comes back to the cart's top, where his present stands above his goods.
      const stop = navigation?.addListener('focus', () => {
        stop?.();
        scrollToTop(list);
      });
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
          hideManually: hasRoom || (isFirst && !isNews),
          action: {title: 'Выбрать', handlePress: choose},
          onHide,
        },
      }),
    );
  });
  useEffect(() => {
    if (!isInSight) {
      told.current.clear();
    }
  }, [isInSight]);
  // Before the rows are seen, which leave it room.
  useLayoutEffect(() => {
    if (isInSight && promotionId) {
      tell(promotionId);
      return () => void dispatch(hideGiftOffer());
    }
  }, [isInSight, promotionId, dispatch]);
  useEffect(() => {
    if (isInSight && promotionId && (isReadingOn || isSheetOpen)) {
      dispatch(hideGiftOffer());
    }
  }, [isInSight, promotionId, isReadingOn, isSheetOpen, dispatch]);
};

type PlaceState = Pick<OfferState, 'list' | 'isNews'> & {
  /** Where the list begins below the system's bar. */
  listStart: number;
  /** At the last press on the list its room was in sight. */
  isHeld: boolean;
};

/** The offer lies over the list, which leaves it room. The room stays while it would pull the rows along. */
export const useGiftOfferRoom = ({list, listStart, isNews, isHeld}: PlaceState) => {
  const room = END - listStart;
  const [place, setPlace] = useState<'top' | 'near' | 'far'>('top');
  const [hasRoom, setHasRoom] = useState(false);
  useGiftOffer({list, isNews, isReadingOn: place !== 'top', hasRoom});
  const isStaying = useAppSelector(selectIsOfferStaying);
  const promotionId = useAppSelector(selectOfferedPromotionId);
  const [settledId, setSettledId] = useState(promotionId);
  // By now an offer that returns with its present is there again.
  useLayoutEffect(() => setSettledId(promotionId), [promotionId]);
  /** It has gone with its present, and may return with it: its room waits, or the rows would move up and down again. */
  const isAway = isHeld && !(promotionId && settledId);
  if (place !== 'near' && !isAway && hasRoom !== isStaying) {
    setHasRoom(isStaying);
  }
  return {
    height: hasRoom ? room : 0,
    follow: (offset: number) => {
      const passed = offset > FAR ? 'far' : 'near';
      setPlace(offset > room ? passed : 'top');
    },
  };
};
