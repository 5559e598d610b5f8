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

export type CartTopPart = {id: string; isFadedOut?: boolean} & (
  | {kind: 'offer'; promotionId: number}
  | {kind: 'notice'; notice: CartNotice}
  | {kind: 'gifts'; rows: GiftRow[]}
);
/** `index` is the gift's position among all gifts. */
type GiftRow = {item: Gift | TemplateGift; index: number};

/**
 * Whether this is the gift that the user has chosen, or the placeholder shown until they choose
 * one.
 */
const isChoice = ({item}: GiftRow) =>
  'isTemplateGift' in item || ('reserved_qty' in item && !!item.reserved_qty);

/**
 * Returns a separate part for each gift. The same item can be a gift twice, so a part's id also
 * contains the number of earlier gifts with the same item.
 */
const toGiftParts = (rows: GiftRow[]): CartTopPart[] =>
  rows.map((row, index) => {
    const earlierRows = rows.slice(0, index).filter(({item}) => item.id === row.item.id);
    return {kind: 'gifts', id: `gift-${row.item.id}-${earlierRows.length}`, rows: [row]};
  });

/**
 * Returns the latest content for the area above the cart's rows, from top to bottom: the gift
 * offer, notices and gifts. `useVisibleParts` decides when to show it.
 */
const useLatestParts = (isOfferVisible: boolean) => {
  const promotionId = useAppSelector(selectOfferedPromotionId);
  const {availableCartNotices: notices} = useAppSelector(cartNoticesSelector);
  const gifts = useAppSelector(selectGiftRows).map((item, index) => ({item, index}));
  const [choice, otherGifts] = partition(gifts, isChoice);

  const parts: CartTopPart[] = [];
  if (promotionId && isOfferVisible) {
    parts.push({kind: 'offer', id: 'offer', promotionId});
  }
  for (const notice of notices) {
    parts.push({kind: 'notice', id: `notice-${notice.id}`, notice});
  }
  if (choice.length) {
    // The gift to choose is a single part, so that the chosen gift replaces the placeholder in the
    // same place.
    parts.push({kind: 'gifts', id: 'choice', rows: choice});
  }
  parts.push(...toGiftParts(otherGifts));
  return parts;
};

/**
 * Whether the part is about the gift to choose. It isn't reported as news: the offer has its own
 * toast, and the user knows which gift they chose.
 */
const isAboutChoice = ({id}: CartTopPart) => id === 'offer' || id === 'choice';

const findPart = (parts: readonly CartTopPart[], partId: string) =>
  parts.find(({id}) => id === partId);

/**
 * Keeps the visible parts in place. Removed parts are only faded out, and new parts are held back.
 */
const holdParts = (visibleParts: readonly CartTopPart[], latestParts: readonly CartTopPart[]) =>
  visibleParts.map(part => {
    const latest = findPart(latestParts, part.id);
    // Don't update notices: a different text could change their height and move the rows.
    return latest?.kind === 'gifts' ? latest : {...part, isFadedOut: !latest};
  });

/**
 * Returns the content to render above the cart's rows. If `isUpdating`, it is the latest content.
 * Otherwise, `holdParts` keeps the visible parts in place.
 */
const useVisibleParts = ({isUpdating, isFocused}: {isUpdating: boolean; isFocused: boolean}) => {
  /**
   * Whether the gift offer may appear. True on each visit, until the user closes the offer or it is
   * no longer available, for example because they have chosen a gift.
   */
  const [isOfferVisible, setIsOfferVisible] = useState(true);
  const latestParts = useLatestParts(isOfferVisible);
  const [visibleParts, setVisibleParts] = useState(latestParts);
  // The user has chosen a gift, but the cart doesn't include it yet. Updating now would remove the
  // gift's row and add it again.
  const isGiftPending = useAppSelector(selectIsGiftPending);
  const parts = isUpdating && !isGiftPending ? latestParts : holdParts(visibleParts, latestParts);
  if (!isEqual(parts, visibleParts)) {
    setVisibleParts(parts);
    const isOfferWithdrawn = findPart(visibleParts, 'offer') && !findPart(parts, 'offer');
    if (isUpdating && isOfferWithdrawn) {
      setIsOfferVisible(false);
    }
  }
  useEffect(() => {
    if (!isFocused) {
      setIsOfferVisible(true);
    }
  }, [isFocused]);
  return {
    parts,
    heldBackParts: latestParts.filter(({id}) => !findPart(parts, id)),
    hideOffer: () => setIsOfferVisible(false),
  };
};

type TopProps<Entry> = {
  list: RefObject<FlashListRef<Entry> | null>;
  /** Height of the bar that covers the top of the list. */
  barHeight: number;
  /**
   * The content above the rows was loaded by the time they appeared. Later content would push away
   * the rows that the user is reading.
   */
  isTopLoaded: boolean;
};

/**
 * Decides when the content above the cart's rows updates: from the moment the user reaches the top
 * of the list until they touch the list or scroll down.
 */
const useUpdateTiming = <Entry>(
  {list, barHeight, isTopLoaded}: TopProps<Entry>,
  isFocused: boolean,
) => {
  const dispatch = useAppDispatch();
  const [mayUpdate, setMayUpdate] = useState(isTopLoaded);
  const isUpdating = mayUpdate && isFocused;
  /** Scroll offset of the list when it last scrolled or was touched. */
  const offset = useRef(0);
  /**
   * The `contentOffset` of the last scroll event. In browsers, its `y` is a getter that returns the
   * current offset, even if the next scroll event is still pending.
   */
  const lastContentOffset = useRef({y: 0});

  const startUpdates = () => setMayUpdate(true);
  const updateIfAtTop = () => {
    // The list starts with empty space as high as the bar. Until the user has scrolled past this
    // space, all content above the rows is visible.
    if (offset.current <= barHeight) {
      startUpdates();
    }
  };
  const prepareNextVisit = useEffectEvent(updateIfAtTop);
  useEffect(() => {
    if (!isFocused) {
      prepareNextVisit();
    }
  }, [isFocused]);
  useOnForeground(updateIfAtTop);
  useLayoutEffect(() => {
    if (isUpdating) {
      // Don't scroll if the list is at its top already. Scrolling takes a moment, and would pull
      // the user back up if they scroll down in the meantime.
      if (offset.current > 0) {
        scrollToTop(list);
        offset.current = 0;
      }
      dispatch(hideGiftToast());
    }
  }, [isUpdating, list, dispatch]);

  return {
    isUpdating,
    startUpdates,
    updateIfAtTop,
    /** Stops updates when the user touches the list. */
    pauseUpdates: () => {
      setMayUpdate(false);
      // If the list has just reached its top, its scroll event may still be pending, and would
      // start an update. Store the current offset, so that the event changes nothing.
      offset.current = lastContentOffset.current.y;
    },
    /** Handles a scroll event. Scrolling down stops updates, reaching the top starts them again. */
    trackScroll: (contentOffset: {y: number}) => {
      const {current: last} = offset;
      lastContentOffset.current = contentOffset;
      offset.current = contentOffset.y;
      const isScrolledDown = contentOffset.y > Math.max(last, 0);
      const hasReachedTop = contentOffset.y <= 0 && contentOffset.y < last;
      if (isScrolledDown) {
        setMayUpdate(false);
      } else if (hasReachedTop) {
        startUpdates();
      }
    },
    /** Whether any content above the rows is on screen. */
    isTopOnScreen: () => offset.current <= (list.current?.getLayout(0)?.height ?? 0),
  };
};

/**
 * Controls the content above the cart's rows. `useUpdateTiming` decides when it updates, so that
 * rows don't move under the user's finger. Until the next update, removed content stays in place,
 * faded, and new content is held back.
 */
export const useCartTop = <Entry>(props: TopProps<Entry>) => {
  // Don't use `useIsScreenFocused`: it updates a moment later, so a returning user would first see
  // the old content.
  const isFocused = useIsFocused();
  const {isUpdating, startUpdates, isTopOnScreen, ...timing} = useUpdateTiming(props, isFocused);
  const {parts, heldBackParts, hideOffer} = useVisibleParts({isUpdating, isFocused});
  const news = heldBackParts.filter(part => !isAboutChoice(part)).map(({id}) => id);
  return {
    parts,
    /** Ids of new content that is held back, except the gift offer and the chosen gift. */
    news: isFocused ? news : [],
    /**
     * Whether the content above the rows is visible and includes the gift offer or the gift to
     * choose.
     */
    isOfferSeen: () =>
      isTopOnScreen() && parts.some(part => isAboutChoice(part) && !part.isFadedOut),
    closeOffer: () => {
      hideOffer();
      startUpdates();
    },
    /** Scrolls to the top and updates the content above the rows. */
    showNews: startUpdates,
    /**
     * Call this when the user presses something outside the rows. Updates the content above them if
     * the list is at its top.
     */
    updateIfAtTop: timing.updateIfAtTop,
    pauseUpdates: timing.pauseUpdates,
    trackScroll: timing.trackScroll,
  };
};
