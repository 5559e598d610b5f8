import type {CartNotice, Gift} from 'App/api/records/cart';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {scrollToTop} from 'App/helpers/hooks/useTopOnTabPress';
import {selectGiftRows} from 'App/store/cart';
import {cartNoticesSelector} from 'App/store/cart/notices';
import {selectIsGiftPending, selectOfferedPromotionId, type TemplateGift} from 'App/store/gift';
import {useIsFocused} from '@react-navigation/native';
import type {FlashListRef} from '@shopify/flash-list';
import {partition} from 'es-toolkit/array/partition';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef, useState} from 'react';
import {hideGiftToast} from './GiftOffer';

export type CartTopPart = {id: string; isGone?: boolean} & (
  | {kind: 'offer'; promotionId: number}
  | {kind: 'notice'; notice: CartNotice}
  | {kind: 'gifts'; rows: GiftRow[]}
);
/** `index`: its place among all presents. */
type GiftRow = {item: Gift | TemplateGift; index: number};

/** A present to choose, or one that the buyer has chosen: they take each other's place. */
const isChoice = ({item}: GiftRow) =>
  'isTemplateGift' in item || ('reserved_qty' in item && !!item.reserved_qty);

/** What belongs above the cart's rows by now. */
const useParts = (isTelling: boolean): CartTopPart[] => {
  const promotionId = useAppSelector(selectOfferedPromotionId);
  const {availableCartNotices: notices} = useAppSelector(cartNoticesSelector);
  const gifts = useAppSelector(selectGiftRows).map((item, index) => ({item, index}));
  const [choice, others] = partition(gifts, isChoice);
  return [
    ...(promotionId && isTelling ? [{kind: 'offer' as const, id: 'offer', promotionId}] : []),
    ...notices.map(notice => ({kind: 'notice' as const, id: `notice-${notice.id}`, notice})),
    ...(choice.length ? [{kind: 'gifts' as const, id: 'choice', rows: choice}] : []),
    ...others.map((row, index) => {
      // The same item may be a present twice.
      const count = others.slice(0, index).filter(({item}) => item.id === row.item.id).length;
      return {kind: 'gifts' as const, id: `gift-${row.item.id}-${count}`, rows: [row]};
    }),
  ];
};

/** He knows of it by himself, or by a message of its own. */
const isOffer = ({id}: CartTopPart) => id === 'offer' || id === 'choice';

type TopProps<Entry> = {
  list: RefObject<FlashListRef<Entry> | null>;
  /** Whoever has scrolled no further still sees all that stands above the rows. */
  barHeight: number;
  /** That has come in time: what comes later would push the rows away that he already reads. */
  isWhole: boolean;
};

/**
 * What stands above the cart's rows changes only from the moment when the buyer comes to the top of his cart until he touches
 * a row or reads on. So no row moves under his finger, and he never loses his place: what has gone stays there, pale, and what
 * is new waits for him.
 */
export const useCartTop = <Entry>({list, barHeight, isWhole}: TopProps<Entry>) => {
  const dispatch = useAppDispatch();
  // Known with the first frame of the page.
  const isInSight = useIsFocused();
  const [isFree, setIsFree] = useState(isWhole);
  /** The message that a present waits comes with each visit, until it is closed or its present goes. */
  const [isTelling, setIsTelling] = useState(true);
  const parts = useParts(isTelling);
  const [shown, setShown] = useState(parts);
  const isChanging = isFree && isInSight;
  const find = (all: readonly CartTopPart[], wanted: string) => all.find(({id}) => id === wanted);
  // Else its place would go and return.
  const isGiftPending = useAppSelector(selectIsGiftPending);
  const now =
    isChanging && !isGiftPending
      ? parts
      : shown.map(part => {
          const found = find(parts, part.id);
          // With other words a notice may have another height.
          return found?.kind === 'gifts' ? found : {...part, isGone: !found};
        });
  if (!isEqual(now, shown)) {
    setShown(now);
    if (isChanging && find(shown, 'offer') && !find(now, 'offer')) {
      setIsTelling(false);
    }
  }

  const offset = useRef(0);
  /** In a browser its `y` is read anew each time. */
  const scrolled = useRef({y: 0});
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
  useOnForeground(stayUp);
  useLayoutEffect(() => {
    if (isChanging) {
      // It takes a moment: whoever has come by himself would be called back as he reads on.
      if (offset.current > 0) {
        scrollToTop(list);
        offset.current = 0;
      }
      dispatch(hideGiftToast());
    }
  }, [isChanging, list, dispatch]);

  return {
    parts: now,
    /** What waits for him, besides what he is offered or has chosen. */
    news: isInSight
      ? parts.filter(part => !isOffer(part) && !find(now, part.id)).map(({id}) => id)
      : [],
    isOfferSeen: () => {
      const height = list.current?.getLayout(0)?.height ?? 0;
      return offset.current <= height && now.some(part => isOffer(part) && !part.isGone);
    },
    closeOffer: () => {
      setIsTelling(false);
      comeUp();
    },
    /** Leads to the top, where all is up to date. */
    comeUp,
    /** For presses that meet no row. */
    stayUp,
    hold: () => {
      setIsFree(false);
      // The report that he has come to the top may still be on its way.
      offset.current = scrolled.current.y;
    },
    follow: (place: {y: number}) => {
      const {current: last} = offset;
      scrolled.current = place;
      offset.current = place.y;
      if (place.y > Math.max(last, 0)) {
        setIsFree(false);
      } else if (place.y <= 0 && place.y < last) {
        comeUp();
      }
    },
  };
};
