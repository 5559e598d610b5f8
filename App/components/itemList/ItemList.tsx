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
  /** Items per row. Defaults to `Constants.columnsCards` for cards, otherwise to 1. */
  columns?: number;
  /** Replaces the skeleton that is shown while items load. `spinner` shows only a spinner. */
  loader?: ReactElement | 'spinner';
  /**
   * `row`: all items in the same row, including this one. The list reuses its cells for other
   * items, so give a component with state the item's id as its `key`.
   */
  renderItem: (item: Item, index: number, row: readonly Item[]) => ReactNode;
  /**
   * Scrolls away with the items. If the header appears later, pass `null` until then, so that the
   * list reserves an entry for it and the items keep their indexes.
   */
  header?: ReactElement | null;
  /**
   * Sticks to the top of the list. Hides while the user scrolls down. Pass `null` if it appears
   * later, as for `header`.
   */
  stickyHeader?: ReactElement | null;
  footer?: ReactElement | null;
  empty?: ReactElement | null;
  /**
   * For a list in a sheet: pass `SheetScrollView`, so that the user can pull the sheet down to
   * close it.
   */
  renderScroll?: FlashListProps<unknown>['renderScrollComponent'];
  /**
   * Shows new entries that are added at the top. By default, the list keeps its visible entries in
   * place instead.
   */
  isNewestFirst?: boolean;
  onItemsVisible?: (visibleItems: Item[]) => void;
};

/** Headers are the first entries of the list, because only entries can stick to its top. */
type Header = 'header' | 'stickyHeader';
type WithId = {id: number | string};
const isItem = <Item extends WithId>(entry: Item | Header): entry is Item =>
  typeof entry === 'object';

const GAP = 16;
const {columnsCards} = Constants;
const RENDER_AHEAD = 500;
const NOT_MAINTAINED = {disabled: true};
const VIEWABILITY = [{itemVisiblePercentThreshold: 60, minimumViewTime: TimeDelay.delay200}];

/**
 * All columns have the same width. This padding creates the gaps between the cards and the indent
 * at the edges.
 */
const getCellPadding = (column: number, columns: number) => {
  const padding = (2 * LAYOUT_INDENT + (columns - 1) * GAP) / columns;
  const paddingLeft = LAYOUT_INDENT + column * (GAP - padding);
  return {paddingLeft, paddingRight: padding - paddingLeft};
};

const getKey = (entry: WithId | Header) => (isItem(entry) ? String(entry.id) : entry);
const doNothing = () => undefined;

/**
 * Keeps the user's place when they switch between cards and rows. These are two separate lists, so
 * the new one scrolls to the item that was at the top of the old one.
 */
const useScrollPosition = <Item extends WithId>(
  flashList: RefObject<FlashListRef<Item | Header> | null>,
  entries: readonly (Item | Header)[],
  headerCount: number,
) => {
  const firstVisibleId = useRef<WithId['id']>(undefined);
  return {
    keep: ([first]: readonly Item[]) => {
      // Keep the previous item if none is reported. During a fast scroll, no item stays visible for
      // long enough.
      firstVisibleId.current = first?.id ?? firstVisibleId.current;
    },
    restore: () => {
      const index = entries.findIndex(
        entry => isItem(entry) && entry.id === firstVisibleId.current,
      );
      // Don't scroll to the first item, because the new list starts there anyway.
      if (index > headerCount) {
        // Leave space for the sticky header, which would cover the item.
        const viewOffset = -(flashList.current?.getLayout(headerCount - 1)?.height ?? 0);
        return flashList.current?.scrollToIndex({index, viewOffset, animated: false});
      }
    },
  };
};

/** Minimum heights of a card and of a row with an item. */
const CARD_HEIGHT = 400;
const ROW_HEIGHT = 200;

/**
 * At first, returns only as many items as fill the screen, because they appear sooner without the
 * rest.
 */
const useFirstRows = <Item,>(items: readonly Item[], columns: number) => {
  const hasRendered = useHasRendered(items.length > 0);
  if (hasRendered) {
    return items;
  }
  const height = columns > 1 ? CARD_HEIGHT : ROW_HEIGHT;
  return items.slice(0, columns * Math.ceil(getScreenSize().height / height));
};

/** Returns the headers to render, and whether the first request of the list has settled. */
const useHeaders = <Item,>({
  list,
  header,
  stickyHeader,
}: Pick<ItemListProps<Item>, 'list' | 'header' | 'stickyHeader'>) => {
  // Keep the headers while another list loads, because the user may have opened it with a tab in a
  // header.
  const hasSettled = useLastKnown(list.isLoaded || !!list.failure);
  const headers: Header[] = [];
  // Don't add the headers before the first response. They would still be empty, and grow under the
  // user's finger later. The list would also expect all entries to be that small, and render too
  // many.
  if (hasSettled) {
    // Add a header even if it is null, because the list stores heights by index: a header that is
    // added later would move all items by one, and they would take over wrong heights.
    if (header !== undefined) {
      headers.push('header');
    }
    if (stickyHeader !== undefined) {
      headers.push('stickyHeader');
    }
  }
  return {headers, hasSettled};
};

const getRow = <Item,>(items: readonly Item[], index: number, columns: number) => {
  const start = index - (index % columns);
  return items.slice(start, start + columns);
};

type EntriesProps<Item> = ItemListProps<Item> & {
  headers: Header[];
  listEnd: ReactElement | null;
};

const Entries = <Item extends WithId>(props: EntriesProps<Item>) => {
  const {list, headers, listType, renderItem, stickyHeader, onItemsVisible = doNothing} = props;
  const {items = []} = list;
  const theme = useTheme();
  const columns = props.columns ?? (listType === 'cards' ? columnsCards : 1);
  const renderedItems = useFirstRows(items, columns);
  const entries: (Item | Header)[] = [...headers, ...renderedItems];
  const bottomInset = useBottomInset();
  const flashList = useRef<FlashListRef<Item | Header>>(null);
  const isScrollingToStart = useScrollReset(
    list,
    flashList,
    current => (headers.length && current.getLayout(headers.length - 1)?.y) || 0,
    columns,
  );
  useImperativeHandle(props.listRef, () => flashList.current as FlashListRef<unknown>);
  const scrollPosition = useScrollPosition(flashList, entries, headers.length);
  const bar = useHideOnScroll();
  const hasBar = !!stickyHeader && headers.includes('stickyHeader');
  const {listProps, renderBar} = useStickyBar(
    bar,
    hasBar ? headers.indexOf('stickyHeader') : undefined,
  );
  const viewabilityPairs = useViewableItems(
    entries,
    getKey,
    visibleEntries => {
      const visibleItems = visibleEntries.filter(isItem);
      scrollPosition.keep(visibleItems);
      onItemsVisible(visibleItems);
    },
    VIEWABILITY,
  );

  const renderCell = (item: Item, index: number, row: readonly Item[]) => (
    <ErrorBoundary name="Item of a list" data={item}>
      <View style={columns > 1 && [styles.cell, getCellPadding(index % columns, columns)]}>
        {renderItem(item, index, row)}
      </View>
    </ErrorBoundary>
  );
  const renderEntry = ({item: entry, index, target}: ListRenderItemInfo<Item | Header>) => {
    if (entry === 'header') {
      return props.header || null;
    }
    if (entry === 'stickyHeader') {
      return renderBar(stickyHeader || null, target);
    }
    const itemIndex = index - headers.length;
    return (
      <MemoizedItem
        item={entry}
        index={itemIndex}
        extraData={getRow(items, itemIndex, columns)}
        renderItem={renderCell}
      />
    );
  };

  return (
    <FlashList
      {...listProps}
      ref={flashList}
      // Mount a new list if the number of columns changes. Its `onLoad` restores the position.
      key={columns}
      testID={props.testID}
      onLoad={() => bar.keepDuring(scrollPosition.restore)}
      data={entries}
      keyExtractor={getKey}
      getItemType={entry => (isItem(entry) ? 'item' : entry)}
      renderItem={renderEntry}
      numColumns={columns}
      overrideItemLayout={(layout, entry) => {
        layout.span = isItem(entry) ? 1 : columns;
      }}
      ListFooterComponent={props.listEnd}
      contentContainerStyle={{paddingBottom: bottomInset}}
      renderScrollComponent={props.renderScroll ?? renderListScroll}
      // Report fewer scroll events in browsers, because the list's calculations after each event
      // make scrolling less smooth there.
      scrollEventThrottle={Platform.OS === 'web' ? 50 : 16}
      drawDistance={RENDER_AHEAD}
      maintainVisibleContentPosition={props.isNewestFirst ? NOT_MAINTAINED : undefined}
      viewabilityConfigCallbackPairs={viewabilityPairs}
      onScroll={({nativeEvent}) => bar.trackScroll(nativeEvent.contentOffset.y)}
      onMomentumScrollBegin={props.onMomentumScrollBegin}
      onMomentumScrollEnd={props.onMomentumScrollEnd}
      // Ignore the end of the list while only its first rows are rendered. Also ignore it while the
      // list scrolls to its start, because it may pass its end on the way.
      onEndReached={
        isScrollingToStart || renderedItems.length < items.length ? undefined : list.loadMore
      }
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
  );
};

/**
 * List of items in rows or as cards side by side. Loads page by page: `useItemList` or
 * `usePagedList` control that. The end of the list shows a loader, a failure, the `footer` or
 * `empty`.
 */
export const ItemList = <Item extends WithId>(props: ItemListProps<Item>) => {
  const {list, listType = 'row', loader} = props;
  const {headers, hasSettled} = useHeaders(props);
  const hasItems = !!list.items?.length;
  const isUpdating = hasItems && list.isLoading && !list.isLoadingMore;
  const hasFailedUpdate = hasItems && list.hasFailedUpdate;
  // Centre the spinner, like the one that is shown while the screen itself loads.
  const isOpening = loader === 'spinner' && list.isLoading && !hasSettled && !hasItems;

  const renderListEnd = () => {
    if (list.failure && !hasFailedUpdate) {
      return (
        <View style={styles.failure}>
          <RetryButton onPress={list.retry} isOnlyStub />
        </View>
      );
    }
    if (isOpening) {
      // The spinner is in the centre instead.
      return null;
    }
    if (list.isLoading && !isUpdating) {
      return loader === 'spinner' ? (
        <Loader style={styles.loader} />
      ) : (
        (loader ?? <ItemsLoader listType={listType} isFooter={list.isLoadingMore} />)
      );
    }
    const isKnownToBeEmpty = list.isLoaded && !hasItems;
    return (isKnownToBeEmpty ? props.empty : props.footer) ?? null;
  };

  return (
    <View style={ApplicationStyles.flex}>
      <Entries {...props} headers={headers} listEnd={renderListEnd()} />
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
