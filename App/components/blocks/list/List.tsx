import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BlockRecord, ServerStyle} from 'App/api/records/block';
import {Block, BlockContextProvider, useBlockContext} from 'App/components/blocks/NestedBlocks';
import {ListUpdateStatus} from 'App/components/itemList/ListUpdateStatus';
import {useScrollReset} from 'App/components/itemList/useScrollReset';
import {withViewPortHOC} from 'App/components/ui/carousel/withViewPortHOC';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {deviceConfig} from 'App/config/deviceConfig';
import {setBlockComponent} from 'App/helpers/block/blockTemplates';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {useViewableItems} from 'App/helpers/hooks/useViewableItems';
import {type Fields, toList, toRecord, toRecords, toText} from 'App/helpers/server/coerce';
import {renderListScroll} from 'App/platform/scrolling/listScroll';
import {FlashList} from 'App/platform/scrolling/lists';
import {RefreshControl} from 'App/platform/scrolling/RefreshControl';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useTheme} from 'App/theme/theme';
import type {FlashListRef} from '@shopify/flash-list';
import {type ReactNode, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {useServerList} from './useServerList';

type ListProps = {
  id?: string;
  uri?: string;
  /** Template of a row. Each row fills in its own values. */
  componentTemplate?: BlockRecord;
  /** Rows that arrive together with the list. */
  components?: BlockRecord[];
  /** Sort order and filters. */
  headerComponent?: BlockRecord;
  overHeaderComponent?: BlockRecord;
  stickyHeaderComponent?: BlockRecord;
  /**
   * Positions that stay visible while the user scrolls. Only used with `overHeaderComponent`, which
   * has the position 0. After it come the header, the sticky component and the rows.
   */
  stickyHeaderIndices?: number[];
  emptyComponent?: BlockRecord;
  separatorComponent?: BlockRecord;
  /** Row types without a separator after them. */
  itemsWithoutSeparator?: string[];
  countItems?: number;
  /** Set if the rows are search results. They are reported to analytics. */
  isSearch?: boolean;
  sortType?: string;
  /** Shows the header even if the list is short. */
  hasCustomHeader?: boolean;
  horizontal?: boolean;
  blockStyle?: ServerStyle;
  contentContainerStyle?: ServerStyle;
  /** Set by the screen. When it changes, the rows reload. */
  revision?: number;
  /** Content above the list that scrolls with it. */
  pageTop?: ReactNode;
  refreshPage?: () => void;
};

type Row = {
  key: string;
  /** Index among all loaded rows, including deleted ones. */
  position: number;
  record: BlockRecord;
};
type Entry = Row | {key: 'header'} | {key: 'sticky'; record: BlockRecord};

/** Lists with up to this many rows need no sort order and filters. */
const SHORT = 3;

const getKey = ({key}: Entry) => key;

/**
 * Returns an array with the `sid` of the row's item, or an empty array if the row has no item. Some
 * rows contain the `sid` only in the actions that run after the item is deleted.
 */
const getItemSids = (entry: Entry) => {
  const {itemSid, handlerProps} = toRecord((entry as Row).record?.props);
  const [followUp] = toRecords(toRecord(toRecord(handlerProps).callback).successActions) ?? [];
  const sid = Number(itemSid ?? toRecord(followUp?.params).itemSid);
  return sid ? [sid] : [];
};

/** Filled rows, so that a new page doesn't fill the earlier ones again. */
const filledRows = new WeakMap<Fields, {template: BlockRecord; record: BlockRecord}>();

/** Returns the row as a block, with its values filled into the template. */
const toRowRecord = (row: Fields, template?: BlockRecord): BlockRecord => {
  if (!template) {
    return row as BlockRecord;
  }
  const filled = filledRows.get(row);
  if (filled?.template === template) {
    return filled.record;
  }
  const record = setBlockComponent(template, toRecord(row[template.id ?? '']));
  filledRows.set(row, {template, record});
  return record;
};

type ServerList = ReturnType<typeof useServerList>;

/** Returns the rows that arrived with the list, then the loaded ones, without deleted rows. */
const getRows = (
  initialRows: Fields[],
  {rows = [], edition, deleted}: ServerList,
  template?: BlockRecord,
): Row[] => {
  const records = [
    // These rows are already complete blocks, so they don't use the template.
    ...(initialRows as BlockRecord[]),
    ...rows.map(row => toRowRecord(row, template)),
  ];
  return records
    .map((record, position) => ({key: `${edition}-${position}`, position, record}))
    .filter(({position}) => !deleted?.includes(position));
};

/** Sort type from the header, for lists without their own `sortType`. */
const findSortType = (bar?: BlockRecord) => {
  const sorts = toRecords(toRecord(bar?.props).items)?.find(({type}) => type === 'sortList');
  return toText(toRecord(sorts?.params).sortType);
};

/**
 * Whether to show the sort order and filters. A short list doesn't need them, unless the selected
 * filters have made it short or `hasCustomHeader` is set.
 */
const needsHeader = (
  {headerComponent, hasCustomHeader}: ListProps,
  rowCount: number,
  selectedFilters: object,
) => {
  if (!headerComponent) {
    return false;
  }
  return rowCount > SHORT || !!hasCustomHeader || Object.keys(selectedFilters).length > 0;
};

/** Loads the rows. Returns them as one list of entries with the header and the sticky component. */
const useEntries = (props: ListProps) => {
  const {uri = '', componentTemplate: template, stickyHeaderComponent} = props;
  const initialRows = toRecords(props.components) ?? [];
  const list = useServerList({
    ...props,
    uri,
    sortType: props.sortType ?? findSortType(props.headerComponent),
    templateId: template?.id,
    // The server doesn't count separators as rows.
    initialRowCount: initialRows.filter(({component}) => component !== 'Separator').length,
  });
  const rows = getRows(initialRows, list, template);
  const hasHeader = needsHeader(props, rows.length, list.header.selectedFilters);

  const entries: Entry[] = [];
  if (hasHeader) {
    entries.push({key: 'header'});
  }
  if (rows.length && stickyHeaderComponent) {
    entries.push({key: 'sticky', record: stickyHeaderComponent});
  }
  entries.push(...rows);
  return {
    list,
    entries,
    hasHeader,
    /** Undefined unless the loaded list is empty. */
    emptyComponent: list.isLoaded && !rows.length ? props.emptyComponent : undefined,
  };
};

const getStickyIndexes = (
  {overHeaderComponent, stickyHeaderIndices}: ListProps,
  entries: Entry[],
) => {
  if (!overHeaderComponent) {
    // Only the header, which is the first entry.
    return [0];
  }
  // The server's index 0 is `overHeaderComponent`, which isn't one of the entries.
  return toList(stickyHeaderIndices)
    .map(index => index - 1)
    .filter(index => index in entries);
};

/** Reports each item once when it becomes visible, and again after the sort order changes. */
const useViewReport = (sort: string | undefined) => {
  const {route} = usePressOrigin();
  const seen = useRef(new Set<string>());
  return (appeared: Entry[]) => {
    const getSeenKey = (sid: number) => `${sort} ${sid}`;
    const sids = appeared.flatMap(getItemSids).filter(sid => !seen.current.has(getSeenKey(sid)));
    if (sids.length) {
      seen.current = new Set([...seen.current, ...sids.map(getSeenKey)]);
      IvuAnalytics.itemView({sid: 0, sids, place: route});
    }
  };
};

const useRenderEntry = (props: ListProps, {header, key: listKey, edition}: ServerList) => {
  const {headerComponent, overHeaderComponent, separatorComponent, itemsWithoutSeparator} = props;
  const {background} = useTheme();
  return (entry: Entry) => {
    if (entry.key === 'header') {
      return (
        <View style={{backgroundColor: background}}>
          {headerComponent && (
            <Block
              record={headerComponent}
              defaultProps={{...header, withOverHeader: !!overHeaderComponent}}
            />
          )}
        </View>
      );
    }
    // The sticky component is rendered like a row, but has no `position`.
    const {record, position} = entry as Row;
    const hasSeparator =
      !!separatorComponent && !itemsWithoutSeparator?.includes(record.component ?? '');
    return (
      <BlockContextProvider
        listKey={listKey}
        rowKey={entry.key}
        indexItem={position}
        edition={edition}
      >
        <Block record={record} />
        {hasSeparator && (
          <Separator blockStyle={toRecord(separatorComponent.props).blockStyle as ServerStyle} />
        )}
      </BlockContextProvider>
    );
  };
};

const Top = ({pageTop, overHeaderComponent}: ListProps) => (
  <>
    {pageTop}
    {overHeaderComponent && <Block record={overHeaderComponent} />}
  </>
);

type EndOptions = {
  hasFailed: boolean;
  isLoading: boolean;
  /** Replaces the rows of an empty list. */
  emptyComponent?: BlockRecord;
  onRetry: () => void;
};

const renderEnd = ({hasFailed, isLoading, emptyComponent, onRetry}: EndOptions) => {
  if (hasFailed) {
    return (
      <View style={styles.failure}>
        <RetryButton onPress={onRetry} isOnlyStub />
      </View>
    );
  }
  if (isLoading) {
    return <Loader style={styles.loader} />;
  }
  return emptyComponent ? (
    <Block record={emptyComponent} defaultProps={{hideImageBackground: true}} />
  ) : null;
};

/** View that reports once when it becomes visible. For pages that scroll as a whole. */
const Watched = withViewPortHOC(View);

/** List in a page that scrolls as a whole. Renders all entries without scrolling itself. */
const ListInPage = (props: ListProps) => {
  const {screen} = useOrientation();
  const {list, entries, emptyComponent} = useEntries(props);
  const renderEntry = useRenderEntry(props, list);
  const reportViews = useViewReport(list.sort);
  return (
    <View style={getTransformBlockStyle(props.blockStyle)} testID={props.id}>
      <Top {...props} />
      {entries.map(entry => {
        const isItem = getItemSids(entry).length > 0;
        return isItem ? (
          <Watched key={entry.key} screen={screen} onChangeVisible={() => reportViews([entry])}>
            {renderEntry(entry)}
          </Watched>
        ) : (
          <View key={entry.key}>{renderEntry(entry)}</View>
        );
      })}
      {renderEnd({
        hasFailed: !!list.failure,
        isLoading: list.isLoading,
        emptyComponent,
        onRetry: list.retry,
      })}
      {!list.isLoading && (
        <Watched
          // `Watched` reports only once, so remount it after each loaded page.
          key={entries.length}
          screen={screen}
          onChangeVisible={list.loadMore}
          style={styles.end}
        />
      )}
    </View>
  );
};

const ScrollingList = (props: ListProps) => {
  const {horizontal, refreshPage} = props;
  const theme = useTheme();
  const bottomInset = useBottomInset();
  const {list, entries, hasHeader, emptyComponent} = useEntries(props);
  const renderEntry = useRenderEntry(props, list);
  const flashList = useRef<FlashListRef<Entry>>(null);
  const isScrollingToStart = useScrollReset(list, flashList, current =>
    current.getFirstItemOffset(),
  );
  const reportViews = useViewReport(list.sort);
  const viewabilityPairs = useViewableItems(entries, getKey, (_visible, appeared) =>
    reportViews(appeared),
  );

  const isPageEmpty =
    !entries.length && !horizontal && !props.pageTop && !props.overHeaderComponent;
  if (list.isLoading && isPageEmpty) {
    // Centred, like the loader of the page itself.
    return <Loader style={ApplicationStyles.flex} />;
  }

  // While rows on screen reload, `ListUpdateStatus` shows the progress or the error. For the first
  // load and for further pages, the end of the list shows them.
  const hasLoadedRows = !!list.rows?.length;
  const isReloading = hasLoadedRows && list.isLoading && !list.isLoadingMore;
  const hasFailedReload = hasLoadedRows && list.hasFailedUpdate;
  const end = renderEnd({
    hasFailed: !!list.failure && !hasFailedReload,
    isLoading: list.isLoading && !isReloading,
    emptyComponent,
    onRetry: list.retry,
  });
  const refresh = () => {
    list.refresh();
    refreshPage?.();
  };
  return (
    <>
      <FlashList
        ref={flashList}
        testID={props.id}
        data={entries}
        keyExtractor={getKey}
        getItemType={({key}) => (key === 'header' || key === 'sticky' ? key : 'row')}
        renderItem={({item}) => renderEntry(item)}
        horizontal={horizontal}
        renderScrollComponent={horizontal ? undefined : renderListScroll}
        stickyHeaderIndices={hasHeader ? getStickyIndexes(props, entries) : undefined}
        ListHeaderComponent={<Top {...props} />}
        ListFooterComponent={end}
        viewabilityConfigCallbackPairs={viewabilityPairs}
        onEndReached={isScrollingToStart ? undefined : list.loadMore}
        onEndReachedThreshold={0.5}
        refreshControl={
          <RefreshControl refreshing={false} onRefresh={refresh} tintColor={theme.textStrong} />
        }
        style={StyleSheet.flatten([
          getTransformBlockStyle(props.blockStyle),
          theme.isDarkMode && {backgroundColor: theme.background},
        ])}
        contentContainerStyle={[
          deviceConfig.isTablet && ApplicationStyles.layoutPadding,
          !horizontal && {paddingBottom: bottomInset},
          getTransformBlockStyle(props.contentContainerStyle),
        ]}
        keyboardDismissMode="on-drag"
        showsVerticalScrollIndicator={false}
        showsHorizontalScrollIndicator={false}
      />
      {(isReloading || hasFailedReload) && (
        <ListUpdateStatus hasFailed={hasFailedReload} onRetry={list.retry} />
      )}
    </>
  );
};

/** Server-driven list that loads page by page. Doesn't scroll itself if its page already does. */
export const List = (props: ListProps) => {
  const {isInScroll} = useBlockContext();
  return isInScroll ? <ListInPage {...props} /> : <ScrollingList {...props} />;
};

const styles = StyleSheet.create({
  failure: {height: 420},
  loader: {height: 120},
  end: {height: 1},
});
