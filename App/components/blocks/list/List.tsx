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
   * Positions that stay visible below `overHeaderComponent`: 1 is the header, 2 the sticky
   * component, then come the rows.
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
 * Returns the `sid` of the row's item in an array, which is empty for other rows. Some rows contain
 * the `sid` only in the actions that follow the item's deletion.
 */
const getItemSids = (entry: Entry) => {
  const {itemSid, handlerProps} = toRecord((entry as Row).record?.props);
  const [followUp] = toRecords(toRecord(toRecord(handlerProps).callback).successActions) ?? [];
  const sid = Number(itemSid ?? toRecord(followUp?.params).itemSid);
  return sid ? [sid] : [];
};

const toRowRecord = (row: Fields, template?: BlockRecord): BlockRecord =>
  template ? setBlockComponent(template, toRecord(row[template.id ?? ''])) : (row as BlockRecord);

type LoadedRows = Pick<ReturnType<typeof useServerList>, 'deleted' | 'edition' | 'rows'>;

/**
 * Returns the rows that arrived with the list, then the loaded ones, without deleted rows. Only the
 * loaded rows use the template.
 */
const getRows = (
  initialRows: Fields[],
  {rows = [], edition, deleted}: LoadedRows,
  template?: BlockRecord,
): Row[] =>
  [...initialRows, ...rows]
    .map((row, position) => ({
      key: `${edition}-${position}`,
      position,
      record: toRowRecord(row, position < initialRows.length ? undefined : template),
    }))
    .filter(({position}) => !deleted?.includes(position));

/** Sort type from the header, for lists without their own `sortType`. */
const findSortType = (bar?: BlockRecord) => {
  const sorts = toRecords(toRecord(bar?.props).items)?.find(({type}) => type === 'sortList');
  return toText(toRecord(sorts?.params).sortType);
};

/**
 * Returns the indexes of the entries that stay visible while the user scrolls. Subtracts 1 from the
 * server's indexes, because they start with `overHeaderComponent`, which isn't one of the entries.
 * Without `overHeaderComponent`, only the first entry stays.
 */
const getStickyIndexes = (
  {overHeaderComponent, stickyHeaderIndices}: ListProps,
  entries: Entry[],
) =>
  overHeaderComponent
    ? toList(stickyHeaderIndices)
        .map(index => index - 1)
        .filter(index => index in entries)
    : [0];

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

/** View that reports once when it becomes visible. For pages that scroll as a whole. */
const Watched = withViewPortHOC(View);

type EntriesInPageProps = {
  entries: Entry[];
  renderEntry: (entry: Entry) => ReactNode;
  onAppear: (appeared: Entry[]) => void;
  /** Content after the entries. */
  end: ReactNode;
  onEndReached?: () => void;
};

/** Entries of a list inside a page that scrolls as a whole. */
const EntriesInPage = ({entries, renderEntry, onAppear, end, onEndReached}: EntriesInPageProps) => {
  const {screen} = useOrientation();
  return (
    <>
      {entries.map(entry => {
        const isItem = getItemSids(entry).length > 0;
        return isItem ? (
          <Watched key={entry.key} screen={screen} onChangeVisible={() => onAppear([entry])}>
            {renderEntry(entry)}
          </Watched>
        ) : (
          <View key={entry.key}>{renderEntry(entry)}</View>
        );
      })}
      {end}
      {onEndReached && (
        <Watched
          // `Watched` reports only once, so remount it after each loaded page.
          key={entries.length}
          screen={screen}
          onChangeVisible={onEndReached}
          style={styles.end}
        />
      )}
    </>
  );
};

/**
 * Server-driven list that loads page by page. Its entries are the header, the sticky component and
 * the rows. If the page around it already scrolls, the list renders all entries without scrolling
 * itself.
 */
export const List = (props: ListProps) => {
  const {uri = '', componentTemplate: template, horizontal, separatorComponent} = props;
  const theme = useTheme();
  const bottomInset = useBottomInset();
  const {isInScroll} = useBlockContext();
  const initialRows = toRecords(props.components) ?? [];
  const list = useServerList({
    ...props,
    uri,
    sortType: props.sortType ?? findSortType(props.headerComponent),
    templateId: template?.id,
    // The server doesn't count separators as rows.
    rowsBefore: initialRows.filter(({component}) => component !== 'Separator').length,
  });
  const flashList = useRef<FlashListRef<Entry>>(null);
  const isScrollingToStart = useScrollReset(list, flashList, current =>
    current.getFirstItemOffset(),
  );
  const rows = getRows(initialRows, list, template);

  // Hide the sort order and filters of a short list, unless the selected filters have made the list
  // short.
  const hasHeader =
    !!props.headerComponent &&
    (rows.length > SHORT ||
      !!props.hasCustomHeader ||
      Object.keys(list.header.selectedFilters).length > 0);
  const entries: Entry[] = [
    ...(hasHeader ? [{key: 'header'} as const] : []),
    ...(rows.length && props.stickyHeaderComponent
      ? [{key: 'sticky', record: props.stickyHeaderComponent} as const]
      : []),
    ...rows,
  ];

  const reportViews = useViewReport(list.sort);
  const viewabilityPairs = useViewableItems(entries, getKey, (_visible, appeared) =>
    reportViews(appeared),
  );

  const renderHeader = () => (
    <View style={{backgroundColor: theme.background}}>
      {props.headerComponent && (
        <Block
          record={props.headerComponent}
          defaultProps={{...list.header, withOverHeader: !!props.overHeaderComponent}}
        />
      )}
    </View>
  );
  const renderEntry = (entry: Entry) => {
    if (entry.key === 'header') {
      return renderHeader();
    }
    const {record, position} = entry as Row;
    const hasSeparator =
      !!separatorComponent && !props.itemsWithoutSeparator?.includes(record.component ?? '');
    return (
      <BlockContextProvider
        listKey={list.key}
        rowKey={entry.key}
        indexItem={position}
        edition={list.edition}
      >
        <Block record={record} />
        {hasSeparator && (
          <Separator blockStyle={toRecord(separatorComponent.props).blockStyle as ServerStyle} />
        )}
      </BlockContextProvider>
    );
  };

  // `ListUpdateStatus` shows the reload of existing rows. In a page that scrolls as a whole, the
  // end of the list shows it.
  const hasUpdateStatus = !!list.rows?.length && !isInScroll;
  const hasFailedUpdate = hasUpdateStatus && list.hasFailedUpdate;
  const isUpdating = hasUpdateStatus && list.isLoading && !list.isLoadingMore;

  const renderEnd = () => {
    if (list.failure && !hasFailedUpdate) {
      return (
        <View style={styles.failure}>
          <RetryButton onPress={list.retry} isOnlyStub />
        </View>
      );
    }
    if (list.isLoading && !isUpdating) {
      return <Loader style={styles.loader} />;
    }
    return list.isLoaded && !rows.length && props.emptyComponent ? (
      <Block record={props.emptyComponent} defaultProps={{hideImageBackground: true}} />
    ) : null;
  };

  const top = (
    <>
      {props.pageTop}
      {props.overHeaderComponent && <Block record={props.overHeaderComponent} />}
    </>
  );

  if (isInScroll) {
    return (
      <View style={getTransformBlockStyle(props.blockStyle)} testID={props.id}>
        {top}
        <EntriesInPage
          entries={entries}
          renderEntry={renderEntry}
          onAppear={reportViews}
          end={renderEnd()}
          onEndReached={list.isLoading ? undefined : list.loadMore}
        />
      </View>
    );
  }
  const isPageEmpty =
    !entries.length && !horizontal && !props.pageTop && !props.overHeaderComponent;
  if (list.isLoading && isPageEmpty) {
    // Centred, like the loader of the page itself.
    return <Loader style={ApplicationStyles.flex} />;
  }
  const refresh = () => {
    list.refresh();
    props.refreshPage?.();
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
        ListHeaderComponent={top}
        ListFooterComponent={renderEnd()}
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
      {(isUpdating || hasFailedUpdate) && (
        <ListUpdateStatus hasFailed={hasFailedUpdate} onRetry={list.retry} />
      )}
    </>
  );
};

const styles = StyleSheet.create({
  failure: {height: 420},
  loader: {height: 120},
  end: {height: 1},
});
