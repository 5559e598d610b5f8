import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {CartItem, Gift} from 'App/api/records/cart';
import {ItemCartRow} from 'App/components/cart/ItemCartRow';
import {LinkButton} from 'App/components/cart/rowButtons';
import {UnavailableItemCartRow} from 'App/components/cart/UnavailableItemCartRow';
import {ItemsLoader} from 'App/components/itemList/ItemsLoader';
import {useStart} from 'App/components/itemList/useStart';
import {PartBoundary} from 'App/components/ui/empty/PartBoundary';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {DrawnItem} from 'App/components/ui/layout/DrawnItem';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useHidingBar} from 'App/helpers/hideOnScroll';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {useTopOnTabPress} from 'App/helpers/hooks/useTopOnTabPress';
import {getDialogAction} from 'App/platform/dialogs';
import {renderListScroll} from 'App/platform/scrolling/listScroll';
import {FlashList} from 'App/platform/scrolling/lists';
import {RefreshControl} from 'App/platform/scrolling/RefreshControl';
import {cartActions, selectGiftRows} from 'App/store/cart';
import {cartNoticesSelector} from 'App/store/cart/notices';
import {selectOfferedPromotionId, type TemplateGift} from 'App/store/gift';
import {itemInStockSelector, selectItemStatus} from 'App/store/itemStatus';
import {toListQuestion} from 'App/store/pages';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import type {FlashListRef} from '@shopify/flash-list';
import {uniq} from 'es-toolkit/array/uniq';
import {type RefObject, useRef, useState} from 'react';
import {Platform, StyleSheet, useWindowDimensions, View} from 'react-native';
import {CartFooter} from './CartFooter';
import {CartNavBarComponent, useNavBarHeight} from './CartNavBarComponent';
import {CartNotices} from './CartNotices';
import {HANDLE_HEIGHT} from './OrderInfoModal';
import type {useCart} from './useCart';
import {OFFER_END, selectHasGiftOffer, useGiftOffer} from './useGiftOffer';
import {useLateNews} from './useLateNews';
import {useTopWithNewGoods} from './useTopWithNewGoods';

type RowKind = 'gift' | 'row' | 'unavailable';
type RowItem = Gift | TemplateGift | CartItem;
type Entry =
  | {kind: 'giftOffer' | 'notices' | 'unavailableHeading'}
  /** `index` is the row's place among those of its kind. */
  | {kind: RowKind; item: RowItem; index: number};

const toRows = (kind: RowKind, items: readonly RowItem[]): Entry[] =>
  items.map((item, index) => ({kind, item, index}));

const getId = (entry: Entry) => ('item' in entry ? entry.item.id : entry.kind);

/** A present can be the same item as a row, or as another present. */
const getKey = (entry: Entry) => {
  if (!('item' in entry)) {
    return entry.kind;
  }
  const {kind, item, index} = entry;
  return kind === 'gift' ? `gift-${item.id}-${index}` : `${kind}-${item.id}`;
};

/** From here on the list keeps the buyer's place when something above changes its height. */
const FAR = 600;

/** Of what stands on the page, all that came when the buyer was there already, the latest first. */
const useLateIds = <Id,>(ids: readonly Id[]): readonly Id[] => {
  const isInSight = useIsScreenInSight();
  const [known, setKnown] = useState({isInSight, ids, late: Constants.array as readonly Id[]});
  const added = uniq(ids.filter(id => !known.ids.includes(id)));
  if (known.isInSight !== isInSight) {
    setKnown({isInSight, ids, late: Constants.array});
  } else if (added.length) {
    setKnown({isInSight, ids: [...known.ids, ...added], late: [...added, ...known.late]});
  }
  return isInSight ? known.late : Constants.array;
};

/** The room for the gift offer stays while it would pull the rows along. An offer that comes late gets none. */
const useGiftOfferRoom = (barHeight: number) => {
  const room = OFFER_END - barHeight;
  const [place, setPlace] = useState<'top' | 'near' | 'far'>('top');
  const promotionId = useAppSelector(selectOfferedPromotionId);
  const isLate = useLateIds([promotionId]).includes(promotionId);
  useGiftOffer({isReadingOn: place !== 'top', isLate});
  const hasOffer = useAppSelector(selectHasGiftOffer) && !isLate;
  const [hasRoom, setHasRoom] = useState(false);
  if (place !== 'near' && hasRoom !== hasOffer) {
    setHasRoom(hasOffer);
  }
  return {
    height: hasRoom ? room : 0,
    follow: (offset: number) => {
      const passed = offset > FAR ? 'far' : 'near';
      setPlace(Math.abs(offset) > room ? passed : 'top');
    },
  };
};

/**
 * Notices that go after a press leave their room, or the rows would move up under the finger. A press while it is
 * out of sight gives it up: the list is at rest then, and keeps the buyer's place.
 */
const useNoticesRoom = (list: RefObject<FlashListRef<Entry> | null>) => {
  const isInSight = useIsScreenInSight();
  const {width} = useWindowDimensions();
  const [room, setRoom] = useState(0);
  const [lastWidth, setLastWidth] = useState(width);
  // In a turned window they have fewer lines, or more.
  const isTurned = width !== lastWidth;
  if (isTurned) {
    setLastWidth(width);
  }
  if (room && (isTurned || !isInSight)) {
    setRoom(0);
  }
  return {
    room,
    hold: () => {
      const {current: shown} = list;
      const index = shown?.props.data?.findIndex(({kind}) => kind === 'notices') ?? -1;
      const isSeen = index >= 0 && !!shown && shown.getFirstVisibleIndex() <= index;
      setRoom(isSeen ? (shown.getLayout(index)?.height ?? 0) : 0);
    },
    leave: () => setRoom(0),
  };
};

export const CartList = ({cart}: {cart: ReturnType<typeof useCart>}) => {
  const gifts = useAppSelector(selectGiftRows);
  const rows = useAppSelector(state => state.cart.itemList);
  const unavailable = useAppSelector(state => state.cart.unavailableList);
  const notices = useAppSelector(cartNoticesSelector);
  const isStretched = useAppSelector(state => state.cart.info.isStretched);
  const isSelectable = useAppSelector(state => state.cart.info.partialPurchaseEnabled);
  const bar = useHidingBar();
  const barHeight = useNavBarHeight();
  const giftOffer = useGiftOfferRoom(barHeight);
  const list = useRef<FlashListRef<Entry>>(null);
  useTopOnTabPress(list);
  useTopWithNewGoods(list);
  const {room, hold, leave} = useNoticesRoom(list);

  const hasNotices = room > 0 || notices.availableCartNotices.length > 0;
  const top: Entry[] = [
    ...(hasNotices ? [{kind: 'notices'} as const] : []),
    ...toRows('gift', gifts),
  ];
  const lateIds = useLateIds(top.map(getId));
  const late = lateIds.flatMap(id => top.filter(entry => getId(entry) === id));
  useLateNews(late.length, list);
  // The list keeps the place of the first entry in sight. That is the offer's room, if only without any height: what
  // comes when the buyer already reads the rows stands above it, and doesn't push them away.
  const entries: Entry[] = [
    ...late,
    {kind: 'giftOffer'},
    ...top.filter(entry => !late.includes(entry)),
    ...toRows('row', rows),
    ...(unavailable.length ? [{kind: 'unavailableHeading'} as const] : []),
    ...toRows('unavailable', unavailable),
  ];
  const question = useAppSelector(state => toListQuestion({sort: state.cart.sort}));
  const getRowsStart = () =>
    list.current?.getLayout(entries.findIndex(({kind}) => kind === 'row'))?.y ?? 0;
  const isLeading = useStart({begun: question, answered: question}, list, getRowsStart);

  const renderEntry = ({item: entry}: {item: Entry}) => {
    switch (entry.kind) {
      case 'giftOffer':
        return <View style={{height: giftOffer.height}} />;
      case 'notices':
        return (
          <View style={{minHeight: room}}>
            <CartNotices />
          </View>
        );
      case 'unavailableHeading':
        return <UnavailableHeading />;
      default: {
        const {kind, item, index} = entry;
        return (
          <DrawnItem
            {...{item, index}}
            place={{kind, isStretched, isSelectable}}
            renderItem={renderRow}
          />
        );
      }
    }
  };

  const renderEnd = () => {
    if (cart.hasFailed && cart.hasMore) {
      return (
        <View style={styles.failure}>
          <RetryButton onPress={cart.loadMore} isOnlyStub />
        </View>
      );
    }
    return cart.hasMore ? <ItemsLoader listType="row" isFooter /> : <CartFooter />;
  };

  return (
    <View style={ApplicationStyles.flex}>
      <CartNavBarComponent isHidden={bar.isHidden} />
      <View
        style={ApplicationStyles.flex}
        // Presses on the bar above have no row under the finger.
        onStartShouldSetResponderCapture={() => {
          hold();
          return false;
        }}
      >
        <FlashList
          ref={list}
          testID="cartList"
          data={entries}
          keyExtractor={getKey}
          getItemType={({kind}) => kind}
          renderItem={renderEntry}
          // The rows make room for notices in the same frame, not under them first.
          extraData={[notices, room, giftOffer.height]}
          ListFooterComponent={renderEnd()}
          contentContainerStyle={{paddingTop: barHeight, paddingBottom: HANDLE_HEIGHT}}
          renderScrollComponent={renderListScroll}
          // In a browser the list's reckoning takes its time from the frames themselves.
          scrollEventThrottle={Platform.OS === 'web' ? 50 : 16}
          onScroll={({nativeEvent: {contentOffset}}) => {
            const start = list.current?.getLayout(late.length)?.y ?? 0;
            const offset = contentOffset.y - start;
            bar.follow(offset, getRowsStart() - start);
            giftOffer.follow(offset);
          }}
          onEndReached={isLeading ? undefined : cart.onEndReached}
          onEndReachedThreshold={2}
          refreshControl={
            <RefreshControl
              refreshing={false}
              onRefresh={() => {
                leave();
                cart.refresh();
              }}
              progressViewOffset={barHeight}
            />
          }
          keyboardDismissMode="on-drag"
          showsVerticalScrollIndicator={false}
        />
      </View>
    </View>
  );
};

type RowPlace = {kind: RowKind; isStretched?: boolean; isSelectable?: boolean};
type RowProps = RowPlace & {item: RowItem; index: number};

/** An item may sell out while it is on screen. */
const useHasStock = ({kind, item}: RowProps) =>
  useAppSelector(
    state => kind === 'row' && itemInStockSelector(selectItemStatus(state, Number(item.id))),
  );

const Row = (props: RowProps) => {
  const {kind, item, index, isStretched, isSelectable} = props;
  const hasStock = useHasStock(props);
  return (
    <PartBoundary name="Row of the cart" data={item}>
      {kind === 'gift' && (
        <ItemCartRow
          type="gift"
          item={item as Gift}
          {...{index, isStretched}}
          testID={`giftBlock-${index}`}
        />
      )}
      {hasStock && (
        <ItemCartRow
          type="cart"
          item={item as CartItem}
          {...{index, isStretched, isSelectable}}
          testID={`itemRowBlock-${index}`}
        />
      )}
      {kind !== 'gift' && !hasStock && (
        <UnavailableItemCartRow
          item={item as CartItem}
          {...{index, isStretched}}
          testID={`notInStockItem-${index}`}
        />
      )}
      <Separator />
    </PartBoundary>
  );
};

const renderRow = (item: RowItem, index: number, place: RowPlace) => (
  <Row {...{item, index}} {...place} />
);

const UnavailableHeading = () => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const removeAll = () => {
    IvuAnalytics.unavailableItems('delete');
    dispatch(cartActions.clearUnavailableItemsRequest());
  };
  const ask = () =>
    getDialogAction('', 'Все недоступные товары будут удалены из корзины.', [
      {text: 'Удалить', style: 'destructive', onPress: removeAll},
      {text: 'Оставить', style: 'cancel'},
    ]);
  return (
    <View style={styles.heading}>
      <FText style={[styles.title, isDarkMode && styles.darkTitle]} accessibilityRole="header">
        Недоступные
      </FText>
      <LinkButton title="Удалить все" onPress={ask} testID="removeUnavailable" />
    </View>
  );
};

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: LAYOUT_INDENT,
    paddingTop: 24,
  },
  title: {...Fonts.type.bold20, color: Colors.grey87},
  darkTitle: {color: Colors.white},
  failure: {height: 420},
});
