import type {Gift} from 'App/api/records/cart';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {selectGiftRows} from 'App/store/cart';
import {cartNoticesSelector} from 'App/store/cart/notices';
import {selectOfferedPromotionId, type TemplateGift} from 'App/store/gift';
import type {FlashListRef} from '@shopify/flash-list';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type RefObject, useEffect, useEffectEvent, useState} from 'react';
import {useWindowDimensions} from 'react-native';
import {useGiftOfferRoom} from './useGiftOffer';

type Place = {
  id: string;
  /** At least so high. */
  height?: number;
};
export type GiftEntry = Place & {
  kind: 'gift';
  item: Gift | TemplateGift;
  /** Among the presents. */
  index: number;
  isGone?: boolean;
};
export type TopEntry = GiftEntry | (Place & {kind: 'start' | 'giftOffer' | 'notices'});

/**
 * The list keeps the place of the first entry in sight. At its top that is this one, without any height: what comes when the
 * buyer already reads the rows stands above it, and doesn't push them away.
 */
const START: TopEntry = {kind: 'start', id: 'start'};
const GIFT_OFFER: TopEntry = {kind: 'giftOffer', id: 'giftOffer'};
const NOTICES: TopEntry = {kind: 'notices', id: 'notices'};

/** The presents, with those that are gone still in their places. */
const toGiftEntries = (gifts: readonly (Gift | TemplateGift)[], held: readonly TopEntry[]) => {
  const entries = gifts.map((item, index): GiftEntry => {
    // The same item may be a present twice.
    const count = gifts.slice(0, index).filter(({id}) => id === item.id).length;
    return {kind: 'gift', id: `gift-${item.id}-${count}`, item, index};
  });
  const gone = held.flatMap(entry =>
    entry.kind === 'gift' && !entries.some(({id}) => id === entry.id)
      ? [{...entry, isGone: true}]
      : [],
  );
  return gone
    .reduce((all, entry) => all.toSpliced(entry.index, 0, entry), entries)
    .map((entry, index) => ({...entry, index}));
};

/** What was in sight above the rows at the last press on the list. Absent when the last press was elsewhere. */
const useHeld = () => {
  const isInSight = useIsScreenInSight();
  const hasRows = useAppSelector(({cart}) => cart.itemList.length > 0);
  const {width} = useWindowDimensions();
  const [held, setHeld] = useState<readonly TopEntry[]>();
  const [lastWidth, setLastWidth] = useState(width);
  // In a turned window all has another height.
  const isTurned = width !== lastWidth;
  if (isTurned) {
    setLastWidth(width);
  }
  // Without rows nothing can move.
  if (held && (isTurned || !isInSight || !hasRows)) {
    setHeld(undefined);
  }
  return [held, setHeld] as const;
};

/** The buyer expects it: the cart may get it only after he is back from choosing it. */
const isChosen = (part: TopEntry) =>
  part.kind === 'gift' && 'reserved_qty' in part.item && !!part.item.reserved_qty;

/**
 * `late`: what has come since the buyer is here, the latest first. `news`: what of it he hasn't seen before. What was only away
 * and is back is late, too, if it `returnsLate`.
 */
const useLateIds = (parts: readonly TopEntry[], returnsLate: boolean) => {
  const isInSight = useIsScreenInSight();
  const ids = parts.map(({id}) => id);
  const none: readonly string[] = Constants.array;
  const beginning = {isInSight, ids, seen: ids, late: none, news: none};
  const [known, setKnown] = useState(beginning);
  if (known.isInSight !== isInSight) {
    setKnown(beginning);
  } else if (!isEqual(known.ids, ids)) {
    const isThere = (id: string) => ids.includes(id);
    const expected = returnsLate ? [] : parts.filter(isChosen).map(({id}) => id);
    const added = ids.filter(id => !known.ids.includes(id));
    const unseen = added.filter(id => !known.seen.includes(id) && !expected.includes(id));
    setKnown({
      isInSight,
      ids,
      seen: [...known.seen, ...added],
      late: [...(returnsLate ? added : unseen), ...known.late.filter(isThere)],
      news: [...unseen, ...known.news.filter(isThere)],
    });
  }
  const putFirst = (first: string) =>
    setKnown(({late, ...others}) => ({
      ...others,
      late: [first, ...late.filter(id => id !== first)],
    }));
  return {...(isInSight ? known : beginning), putFirst};
};

/**
 * The offer of a present, notices and presents stand above the cart's rows, and come and go without moving these. What goes
 * after a press on the list keeps its room, or the rows would move up under the finger; presents stay there, pale. A press
 * while that room is out of sight gives it up: the list is at rest then, and keeps the buyer's place.
 */
export const useCartTop = <Entry>(
  list: RefObject<FlashListRef<Entry> | null>,
  barHeight: number,
) => {
  const promotionId = useAppSelector(selectOfferedPromotionId);
  const {availableCartNotices: notices} = useAppSelector(cartNoticesSelector);
  const gifts = useAppSelector(selectGiftRows);
  const [held, setHeld] = useHeld();
  const getHeight = (wanted: string) => held?.find(({id}) => id === wanted)?.height;
  const heldRoom = getHeight(GIFT_OFFER.id);

  const parts: TopEntry[] = [
    ...(promotionId || heldRoom ? [GIFT_OFFER] : []),
    ...(notices.length || getHeight('notices') ? [NOTICES] : []),
    ...toGiftEntries(gifts, held ?? Constants.array),
  ];
  const {late, news, putFirst} = useLateIds(parts, !!held);
  const offer = useGiftOfferRoom({
    list,
    listStart: barHeight,
    isNews: news.includes(GIFT_OFFER.id),
    isHeld: !!heldRoom,
  });
  // The offer lies over the list's top: its room belongs there, too, and not below what has come late.
  const isOfferBelow =
    parts.includes(GIFT_OFFER) && offer.height > 0 && late.length > 0 && late[0] !== GIFT_OFFER.id;
  const raiseOffer = useEffectEvent(() => {
    // Out of sight they change places, and the list mustn't follow them.
    list.current?.prepareForLayoutAnimationRender();
    putFirst(GIFT_OFFER.id);
  });
  useEffect(() => {
    if (isOfferBelow) {
      raiseOffer();
    }
  }, [isOfferBelow]);
  // Always there, even without any height: the list loses the buyer's place when too much goes from above him at once.
  const giftOffer = {...GIFT_OFFER, height: offer.height};
  const isOfferAbove = offer.height > 0 && late.includes(GIFT_OFFER.id);
  const others = parts
    .filter(part => part !== GIFT_OFFER)
    .map(part => ({...part, height: getHeight(part.id)}));
  const entries: TopEntry[] = [
    ...late.flatMap(id =>
      id === GIFT_OFFER.id && isOfferAbove ? [giftOffer] : others.filter(other => other.id === id),
    ),
    START,
    ...(isOfferAbove ? [] : [giftOffer]),
    ...others.filter(({id}) => !late.includes(id)),
  ];
  return {
    entries,
    news,
    /** Where the entries begin that the buyer has found here. */
    getStart: () =>
      list.current?.getLayout(entries.findIndex(({kind}) => kind === 'start'))?.y ?? 0,
    /** `offset`: how far he has scrolled from there. */
    follow: offer.follow,
    hold: () => {
      const {current: shown} = list;
      const first = shown?.getFirstVisibleIndex() ?? 0;
      const seen = entries
        .map((entry, index) => ({...entry, height: shown?.getLayout(index)?.height}))
        // Below all rows there is no first one.
        .slice(first < 0 ? entries.length : first);
      setHeld(isEqual(seen, held) ? held : seen);
    },
    letGo: () => setHeld(undefined),
  };
};
