import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {CartItem} from 'App/api/records/cart';
import {ItemCartRow} from 'App/components/cart/ItemCartRow';
import {LinkButton} from 'App/components/cart/rowButtons';
import {UnavailableItemCartRow} from 'App/components/cart/UnavailableItemCartRow';
import {ItemsLoader} from 'App/components/itemList/ItemsLoader';
import {useScrollReset} from 'App/components/itemList/useScrollReset';
import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {MemoizedItem} from 'App/components/ui/layout/MemoizedItem';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {useHideOnScroll} from 'App/helpers/hideOnScroll';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useTopOnTabPress} from 'App/helpers/hooks/useTopOnTabPress';
import {getDialogAction} from 'App/platform/dialogs';
import {renderListScroll} from 'App/platform/scrolling/listScroll';
import {FlashList} from 'App/platform/scrolling/lists';
import {RefreshControl} from 'App/platform/scrolling/RefreshControl';
import {cartActions} from 'App/store/cart';
import {itemInStockSelector, selectItemStatus} from 'App/store/itemStatus';
import {toQueryKey} from 'App/store/pagedList';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {FlashListRef} from '@shopify/flash-list';
import {useRef} from 'react';
import {Platform, View} from 'react-native';
import {CartFooter} from './CartFooter';
import {CartNavBarComponent, useNavBarHeight} from './CartNavBarComponent';
import {CartTop} from './CartTop';
import {useGiftToast} from './GiftOffer';
import {HANDLE_HEIGHT} from './OrderInfoModal';
import type {useCart} from './useCart';
import {useCartNewsSnackbar} from './useCartNewsSnackbar';
import {useCartTop} from './useCartTop';
import {useScrollToNewItems} from './useScrollToNewItems';

type RowKind = 'row' | 'unavailable';
type Entry =
  | {kind: 'top'; id: string}
  | {kind: 'unavailableHeading'; id: string}
  /** `index` is the row's position among the rows of the same kind. */
  | {kind: RowKind; id: string; item: CartItem; index: number};

const toRows = (kind: RowKind, items: readonly CartItem[]): Entry[] =>
  items.map((item, index) => ({kind, id: `${kind}-${item.id}`, item, index}));

/**
 * All content above the rows is one list entry. The list keeps its first visible entry in place. So
 * a list that is scrolled to its top stays there, even if this entry grows or rows are added.
 */
const TOP: Entry = {kind: 'top', id: 'top'};
const UNAVAILABLE_HEADING: Entry = {kind: 'unavailableHeading', id: 'unavailableHeading'};

const toEntries = (available: readonly CartItem[], unavailable: readonly CartItem[]): Entry[] => {
  const entries = [TOP, ...toRows('row', available)];
  return unavailable.length
    ? [...entries, UNAVAILABLE_HEADING, ...toRows('unavailable', unavailable)]
    : entries;
};

type CartListProps = {
  cart: ReturnType<typeof useCart>;
  /** The notices and the gift promotion were loaded by the time the rows appeared. */
  isTopLoaded: boolean;
};

/**
 * List with the notices and gifts at the top, then the available items, then the unavailable ones.
 */
export const CartList = ({cart, isTopLoaded}: CartListProps) => {
  const available = useAppSelector(state => state.cart.itemList);
  const unavailable = useAppSelector(state => state.cart.unavailableList);
  const isStretched = useAppSelector(state => state.cart.info.isStretched);
  const isSelectable = useAppSelector(state => state.cart.info.partialPurchaseEnabled);
  const bar = useHideOnScroll();
  const barHeight = useNavBarHeight();
  const list = useRef<FlashListRef<Entry>>(null);
  const top = useCartTop({list, barHeight, isTopLoaded});
  useTopOnTabPress(list);
  useScrollToNewItems(top.showNews);
  useGiftToast(top.isOfferSeen);
  useCartNewsSnackbar(top.news, top.showNews);
  const queryKey = useAppSelector(state => toQueryKey({sort: state.cart.sort}));
  // After a change of the sort order, scroll to the first row.
  const isScrollingToStart = useScrollReset(
    {scrollKey: queryKey, loadedKey: queryKey},
    list,
    // The first row comes after the entry with the content above the rows.
    flashList => flashList.getLayout(1)?.y ?? 0,
  );

  const renderEntry = ({item: entry}: {item: Entry}) => {
    if (entry.kind === 'top') {
      return <CartTop parts={top.parts} onCloseOffer={top.closeOffer} />;
    }
    if (entry.kind === 'unavailableHeading') {
      return <UnavailableHeading />;
    }
    const {kind, item, index} = entry;
    return (
      <MemoizedItem
        item={item}
        index={index}
        extraData={{kind, isStretched, isSelectable}}
        renderItem={renderRow}
      />
    );
  };

  return (
    <View
      style={ApplicationStyles.flex}
      // Runs for each press. A press on the bar touches no row, so the content above the rows may
      // update. For a press on the list, `pauseUpdates` runs right after this and stops the update.
      onStartShouldSetResponderCapture={() => {
        top.updateIfAtTop();
        return false;
      }}
    >
      <CartNavBarComponent isHidden={bar.isHidden} />
      <View
        style={ApplicationStyles.flex}
        onStartShouldSetResponderCapture={() => {
          top.pauseUpdates();
          return false;
        }}
      >
        <FlashList
          ref={list}
          testID="cartList"
          data={toEntries(available, unavailable)}
          keyExtractor={({id}) => id}
          getItemType={({kind}) => kind}
          renderItem={renderEntry}
          ListFooterComponent={<ListFooter cart={cart} />}
          contentContainerStyle={{paddingTop: barHeight, paddingBottom: HANDLE_HEIGHT}}
          renderScrollComponent={renderListScroll}
          // In browsers, the list's calculations delay the rendering of frames, so run them less
          // often.
          scrollEventThrottle={Platform.OS === 'web' ? 50 : 16}
          onScroll={({nativeEvent: {contentOffset}}) => {
            bar.trackScroll(contentOffset.y);
            top.trackScroll(contentOffset);
          }}
          onEndReached={isScrollingToStart ? undefined : cart.onEndReached}
          onEndReachedThreshold={2}
          refreshControl={
            <RefreshControl
              refreshing={false}
              onRefresh={() => {
                top.showNews();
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

const ListFooter = ({cart: {hasMore, hasFailed, loadMore}}: Pick<CartListProps, 'cart'>) => {
  const styles = useStyles();
  if (!hasMore) {
    return <CartFooter />;
  }
  return hasFailed ? (
    <View style={styles.failure}>
      <RetryButton onPress={loadMore} isOnlyStub />
    </View>
  ) : (
    <ItemsLoader listType="row" isFooter />
  );
};

type RowExtraData = {kind: RowKind; isStretched?: boolean; isSelectable?: boolean};
type RowProps = RowExtraData & {item: CartItem; index: number};

/** Whether the item can still be bought. It may sell out while it is on screen. */
const useHasStock = ({kind, item}: RowProps) =>
  useAppSelector(
    state => kind === 'row' && itemInStockSelector(selectItemStatus(state, Number(item.id))),
  );

const Row = (props: RowProps) => {
  const {item, index, isStretched, isSelectable} = props;
  const hasStock = useHasStock(props);
  return (
    <ErrorBoundary name="Row of the cart" data={item}>
      {hasStock ? (
        <ItemCartRow
          type="cart"
          item={item}
          index={index}
          isStretched={isStretched}
          isSelectable={isSelectable}
          testID={`itemRowBlock-${index}`}
        />
      ) : (
        <UnavailableItemCartRow
          item={item}
          index={index}
          isStretched={isStretched}
          testID={`notInStockItem-${index}`}
        />
      )}
      <Separator />
    </ErrorBoundary>
  );
};

const renderRow = (item: CartItem, index: number, extraData: RowExtraData) => (
  <Row item={item} index={index} {...extraData} />
);

const UnavailableHeading = () => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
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
      <FText style={styles.title} accessibilityRole="header">
        Недоступные
      </FText>
      <LinkButton title="Удалить все" onPress={ask} testID="removeUnavailable" />
    </View>
  );
};

const useStyles = themed(theme => ({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: LAYOUT_INDENT,
    paddingTop: 24,
  },
  title: {...Fonts.type.bold20, color: theme.text},
  failure: {height: 420},
}));
