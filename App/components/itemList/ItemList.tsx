import {useLastKnown} from 'App/components/forms/useLastKnown';
import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {MemoizedItem} from 'App/components/ui/layout/MemoizedItem';
import {Loader} from 'App/components/ui/loading/Loader';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {useHideOnScroll} from 'App/helpers/hideOnScroll';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {useHasRendered} from 'App/helpers/hooks/useHasRendered';
import type {ListRef} from 'App/helpers/hooks/useTopOnTabPress';
import {useViewableItems} from 'App/helpers/hooks/useViewableItems';
import {renderListScroll} from 'App/platform/scrolling/listScroll';
import {FlashList} from 'App/platform/scrolling/lists';
import {RefreshControl} from 'App/platform/scrolling/RefreshControl';
import type {ListType} from 'App/store/user/state';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {getScreenSize} from 'App/theme/screenSize';
import {useTheme} from 'App/theme/theme';
import type {FlashListProps, FlashListRef, ListRenderItemInfo} from '@shopify/flash-list';
import {
  type ReactElement,
  type ReactNode,
  type RefObject,
  useImperativeHandle,
  useRef,
} from 'react';
import {Platform, StyleSheet, View} from 'react-native';
import {ItemsLoader} from './ItemsLoader';
import {ListUpdateStatus} from './ListUpdateStatus';
import type {PagedListData} from './usePagedList';
import {useScrollReset} from './useScrollReset';
import {useStickyBar} from './useStickyBar';

type ItemListProps<Item> = Pick<
  FlashListProps<unknown>,
  'onMomentumScrollBegin' | 'onMomentumScrollEnd' | 'testID'
> & {
  list: PagedListData<Item>;
  listRef?: ListRef;
  listType?: ListType;
  /** Items in a line, if it isn't the number that cards of goods have. */
  columns?: number;
  /** The outline of what loads, if it isn't goods. `spinner`: only the sign that something does. */
  loader?: ReactElement | 'spinner';
  /** `row`: the items that stand in one line with it. */
  renderItem: (item: Item, index: number, row: readonly Item[]) => ReactNode;
  /** Scrolls away with the items. Of this and the next one, `null` keeps the place of what comes and goes. */
  header?: ReactElement | null;
  /** Stays at the top of the list, out of the way of whoever scrolls on. */
  stickyHeader?: ReactElement | null;
  footer?: ReactElement | null;
  /** Stands in place of the items when there are none. */
  empty?: ReactElement | null;
  /** In a sheet: `SheetScrollView`, which a pull from its top closes. */
  renderScroll?: FlashListProps<unknown>['renderScrollComponent'];
  /** What comes anew on top is to be seen; else the entries that one looks at keep their place. */
  isNewestFirst?: boolean;
  /** Called when others come into sight or leave it. */
  onInSight?: (inSight: Item[]) => void;
};

/** The headers are the list's first entries: one that stands below another could not stay at the top otherwise. */
type Header = 'header' | 'stickyHeader';
type WithId = {id: number | string};
const isItem = <Item extends WithId>(entry: Item | Header): entry is Item =>
  typeof entry === 'object';

const GAP = 16;
const {columnsCards} = Constants;
const DRAW_AHEAD = 500;
const MOVING = {disabled: true};
const IN_SIGHT = [{itemVisiblePercentThreshold: 60, minimumViewTime: TimeDelay.delay200}];

/** The list divides its width evenly; the cards stand off its edges and off each other. */
const getCellPadding = (column: number, columns: number) => {
  const padding = (2 * LAYOUT_INDENT + (columns - 1) * GAP) / columns;
  const paddingLeft = LAYOUT_INDENT + column * (GAP - padding);
  return {paddingLeft, paddingRight: padding - paddingLeft};
};

const getKey = (entry: WithId | Header) => (isItem(entry) ? String(entry.id) : entry);
const ignoreSight = () => undefined;

/** Cards and rows are different lists: whoever turns one into the other goes on where he was. */
const useKeptPlace = <Item extends WithId>(
  flashList: RefObject<FlashListRef<Item | Header> | null>,
  entries: readonly (Item | Header)[],
  headerCount: number,
) => {
  const firstInSight = useRef<WithId['id']>(undefined);
  return {
    keep: ([first]: readonly Item[]) => {
      // While one scrolls, none may be there for long enough.
      firstInSight.current = first?.id ?? firstInSight.current;
    },
    restore: () => {
      const index = entries.findIndex(entry => isItem(entry) && entry.id === firstInSight.current);
      if (index > headerCount) {
        // What stays at the top would lie over it.
        const viewOffset = -(flashList.current?.getLayout(headerCount - 1)?.height ?? 0);
        return flashList.current?.scrollToIndex({index, viewOffset, animated: false});
      }
    },
  };
};

/** What a card and a row of goods take of the screen's height at least. */
const CARD_HEIGHT = 400;
const ROW_HEIGHT = 200;

/** What fills the screen is drawn alone at first: with the rest of the page, goods come a tenth later. */
const useFirstRows = <Item,>(items: readonly Item[], columns: number) => {
  const hasRendered = useHasRendered(items.length > 0);
  if (hasRendered) {
    return items;
  }
  const height = columns > 1 ? CARD_HEIGHT : ROW_HEIGHT;
  return items.slice(0, columns * Math.ceil(getScreenSize().height / height));
};

/** Items as cards side by side or as rows, page after page. What is loaded, and when, is the business of `useItemList` or `usePagedList`. */
export const ItemList = <Item extends WithId>(props: ItemListProps<Item>) => {
  const {list, listType = 'row', renderItem, stickyHeader, onInSight = ignoreSight} = props;
  const {items = [], failure} = list;
  const theme = useTheme();
  const columns = props.columns ?? (listType === 'cards' ? columnsCards : 1);
  // The list keeps heights by place: items that moved up by one would take over those of others.
  const headers: Header[] = [];
  // What the first answer adds to the headers would push them away from under a finger. Without any height they would
  // make the list think that all entries are small, and draw too many. Once there, they stay: the tabs among them lead to
  // lists that have no answer yet.
  const hasBegun = useLastKnown(list.isLoaded || !!failure);
  if (hasBegun && props.header !== undefined) {
    headers.push('header');
  }
  if (hasBegun && stickyHeader !== undefined) {
    headers.push('stickyHeader');
  }
  const drawn = useFirstRows(items, columns);
  const entries: (Item | Header)[] = [...headers, ...drawn];
  const bottomInset = useBottomInset();
  const flashList = useRef<FlashListRef<Item | Header>>(null);
  const isLeading = useScrollReset(
    list,
    flashList,
    current => (headers.length && current.getLayout(headers.length - 1)?.y) || 0,
  );
  useImperativeHandle(props.listRef, () => flashList.current as FlashListRef<unknown>);
  const place = useKeptPlace(flashList, entries, headers.length);
  const bar = useHideOnScroll();
  const {listProps, renderBar} = useStickyBar(
    bar,
    hasBegun && stickyHeader ? headers.indexOf('stickyHeader') : undefined,
  );
  const sight = useViewableItems(
    entries,
    getKey,
    inSight => {
      const items = inSight.filter(isItem);
      place.keep(items);
      onInSight(items);
    },
    IN_SIGHT,
  );

  const renderCell = (item: Item, index: number, row: readonly Item[]) => (
    <ErrorBoundary name="Item of a list" data={item}>
      <View style={columns > 1 && [styles.cell, getCellPadding(index % columns, columns)]}>
        {renderItem(item, index, row)}
      </View>
    </ErrorBoundary>
  );
  // Cells are used again for other items: parts with a state of their own have their item's key.
  const renderEntry = ({item: entry, index: place, target}: ListRenderItemInfo<Item | Header>) => {
    if (!isItem(entry)) {
      const content = props[entry] || null;
      return entry === 'header' ? content : renderBar(content, target);
    }
    const index = place - headers.length;
    const column = index % columns;
    const row = items.slice(index - column, index - column + columns);
    return <MemoizedItem item={entry} index={index} place={row} renderItem={renderCell} />;
  };

  const hasFailedUpdate = !!items.length && list.hasFailedUpdate;
  const isUpdating = !!items.length && list.isLoading && !list.isLoadingMore;
  // In the middle, where it stood while the page itself loaded.
  const isOpening = props.loader === 'spinner' && list.isLoading && !hasBegun && !items.length;

  const renderEnd = () => {
    if (failure && !hasFailedUpdate) {
      return (
        <View style={styles.failure}>
          <RetryButton onPress={list.retry} isOnlyStub />
        </View>
      );
    }
    if (list.isLoading && (list.isLoadingMore || !items.length)) {
      if (props.loader === 'spinner') {
        return isOpening ? null : <Loader style={styles.loader} />;
      }
      return props.loader ?? <ItemsLoader listType={listType} isFooter={list.isLoadingMore} />;
    }
    return (items.length || !list.isLoaded ? props.footer : props.empty) ?? null;
  };

  return (
    <View style={ApplicationStyles.flex}>
      <FlashList
        {...listProps}
        ref={flashList}
        // Another layout is another list.
        key={columns}
        testID={props.testID}
        onLoad={() => bar.keepDuring(place.restore)}
        data={entries}
        keyExtractor={getKey}
        getItemType={entry => (isItem(entry) ? 'item' : entry)}
        renderItem={renderEntry}
        numColumns={columns}
        overrideItemLayout={(layout, entry) => {
          layout.span = isItem(entry) ? 1 : columns;
        }}
        ListFooterComponent={renderEnd()}
        contentContainerStyle={{paddingBottom: bottomInset}}
        renderScrollComponent={props.renderScroll ?? renderListScroll}
        // In a browser the list's reckoning takes its time from the frames themselves.
        scrollEventThrottle={Platform.OS === 'web' ? 50 : 16}
        drawDistance={DRAW_AHEAD}
        maintainVisibleContentPosition={props.isNewestFirst ? MOVING : undefined}
        viewabilityConfigCallbackPairs={sight}
        onScroll={({nativeEvent}) => bar.follow(nativeEvent.contentOffset.y)}
        onMomentumScrollBegin={props.onMomentumScrollBegin}
        onMomentumScrollEnd={props.onMomentumScrollEnd}
        // The end of the first rows isn't the end of the list.
        onEndReached={isLeading || drawn.length < items.length ? undefined : list.loadMore}
        onEndReachedThreshold={2}
        refreshControl={
          props.renderScroll ? undefined : (
            <RefreshControl
              refreshing={false}
              onRefresh={list.refresh}
              tintColor={theme.textStrong}
            />
          )
        }
        keyboardDismissMode="on-drag"
        showsVerticalScrollIndicator={false}
      />
      {isOpening && <Loader style={StyleSheet.absoluteFill} />}
      {(isUpdating || hasFailedUpdate) && (
        <ListUpdateStatus hasFailed={hasFailedUpdate} onRetry={list.retry} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  cell: {flex: 1, paddingBottom: 12},
  failure: {height: 420},
  loader: {paddingVertical: 24},
});
