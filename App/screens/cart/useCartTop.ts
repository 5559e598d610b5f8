import type {CartNotice, Gift} from 'App/api/records/cart';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {useOnReturn} from 'App/helpers/hooks/useOnReturn';
import {selectGiftRows} from 'App/store/cart';
import {cartNoticesSelector} from 'App/store/cart/notices';
import {selectOfferedPromotionId, type TemplateGift} from 'App/store/gift';
import type {FlashListRef} from '@shopify/flash-list';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type RefObject, useEffect, useEffectEvent, useRef, useState} from 'react';
import {hideGiftToast} from './GiftOffer';

export type TopPart = {id: string; isGone?: boolean} & (
  | {kind: 'offer'; promotionId: number}
  | {kind: 'notice'; notice: CartNotice}
  | {kind: 'gift'; item: Gift | TemplateGift}
);

/** What belongs above the cart's rows by now. */
const useParts = (isTelling: boolean): TopPart[] => {
  const promotionId = useAppSelector(selectOfferedPromotionId);
  const {availableCartNotices: notices} = useAppSelector(cartNoticesSelector);
  const gifts = useAppSelector(selectGiftRows);
  return [
    ...(promotionId && isTelling ? [{kind: 'offer' as const, id: 'offer', promotionId}] : []),
    ...notices.map(notice => ({kind: 'notice' as const, id: `notice-${notice.id}`, notice})),
    ...gifts.map((item, index) => {
      // The same item may be a present twice.
      const count = gifts.slice(0, index).filter(({id}) => id === item.id).length;
      return {kind: 'gift' as const, id: `gift-${item.id}-${count}`, item};
    }),
  ];
};

/** The present that the buyer may choose or has chosen, and the message that tells of it. */
const isOffer = (part: TopPart) =>
  part.kind === 'offer' ||
  (part.kind === 'gift' && ('isTemplateGift' in part.item || !!part.item.reserved_qty));

/**
 * What stands above the cart's rows changes only from the moment when the buyer comes to the top of his cart until he touches
 * a row or reads on. So no row moves under his finger, and he never loses his place: what has gone stays there, pale, and what
 * is new waits for him.
 */
export const useCartTop = <Entry>(
  list: RefObject<FlashListRef<Entry> | null>,
  /** Whoever has scrolled no further still sees all of it. */
  barHeight: number,
) => {
  const dispatch = useAppDispatch();
  const isInSight = useIsScreenInSight();
  const [isFree, setIsFree] = useState(false);
  /** The message that a present waits comes with each visit, until it is closed or its present goes. */
  const [isTelling, setIsTelling] = useState(true);
  const parts = useParts(isTelling);
  const [shown, setShown] = useState(parts);
  const isChanging = isFree && isInSight;
  const find = (all: readonly TopPart[], wanted: string) => all.find(({id}) => id === wanted);
  const now = isChanging
    ? parts
    : shown.map(part => {
        const found = find(parts, part.id);
        // With other words a notice may have another height.
        return found?.kind === 'gift' ? found : {...part, isGone: !found};
      });
  if (!isEqual(now, shown)) {
    setShown(now);
    if (isChanging && find(shown, 'offer') && !find(now, 'offer')) {
      setIsTelling(false);
    }
  }

  const offset = useRef(0);
  const isAtTop = () => offset.current <= barHeight;
  const comeUp = () => setIsFree(true);
  const stayUp = () => {
    if (isAtTop()) {
      comeUp();
    }
  };
  const leave = useEffectEvent(() => {
    stayUp();
    setIsTelling(true);
  });
  useEffect(() => {
    if (!isInSight) {
      leave();
    }
  }, [isInSight]);
  useOnReturn(stayUp);
  useEffect(() => {
    if (isChanging) {
      list.current?.scrollToOffset({offset: 0, animated: false});
      offset.current = 0;
      dispatch(hideGiftToast());
    }
  }, [isChanging, list, dispatch]);

  return {
    parts: now,
    /** What waits for him, besides what he is offered or has chosen. */
    news: isInSight
      ? parts.filter(part => !isOffer(part) && !find(now, part.id)).map(({id}) => id)
      : [],
    isOfferSeen: () => isAtTop() && now.some(part => isOffer(part) && !part.isGone),
    closeOffer: () => {
      setIsTelling(false);
      comeUp();
    },
    /** Leads to the top. */
    comeUp,
    /** For presses that meet no row. */
    stayUp,
    hold: () => setIsFree(false),
    follow: (place: number) => {
      const {current: last} = offset;
      offset.current = place;
      if (place > Math.max(last, 0)) {
        setIsFree(false);
      } else if (place <= 0 && place < last) {
        comeUp();
      }
    },
  };
};
