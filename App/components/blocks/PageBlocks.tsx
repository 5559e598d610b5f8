import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useViewableItems} from 'App/helpers/hooks/useViewableItems';
import {useFreezeWhileCovered} from 'App/platform/scrolling/freezeWhileCovered';
import {renderListScroll} from 'App/platform/scrolling/listScroll';
import {FlashList} from 'App/platform/scrolling/lists';
import {RefreshControl} from 'App/platform/scrolling/RefreshControl';
import type {FlashListProps, FlashListRef} from '@shopify/flash-list';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {memo, type RefObject, useEffect, useState} from 'react';
import {Platform, StyleSheet, View} from 'react-native';
import {findBlockType, type PageBlock, type PageBlockProps, type PageBlockType} from './blockTypes';
import {useBannerImpressions} from './useBannerImpressions';

/** Block as the server has sent it. Any field may be missing. */
type SentBlock = Partial<PageBlock>;
type PageBlockTypes = Readonly<Record<string, PageBlockType<never>>>;

type PageBlocksProps = Pick<
  FlashListProps<PageBlock>,
  'ListHeaderComponent' | 'ListFooterComponent' | 'renderScrollComponent' | 'testID'
> & {
  types: PageBlockTypes;
  blocks: readonly SentBlock[];
  /** Id of the page for analytics. */
  pageId: number;
  isFocused: boolean;
  listRef: RefObject<FlashListRef<PageBlock> | null>;
  /** Height of a header that covers the top of the page. */
  paddingTop?: number;
  onEndReached: () => void;
  onRefresh: () => void;
};

const {isIOS} = deviceConfig;
const DRAW_AHEAD = 900;
/** Draw distance that includes only the next block below the screen. */
const NEXT_BLOCK = 100;

const getKey = ({id, row_num, type}: PageBlock) => `${type}-${id ?? row_num}`;

const isAtEnd = (list: FlashListRef<PageBlock>) =>
  list.getAbsoluteLastScrollOffset() + list.getWindowSize().height >=
  list.getFirstItemOffset() + list.getChildContainerDimensions().height;

const findType = (types: PageBlockTypes, {type, data}: SentBlock) =>
  findBlockType(types, type, data) as PageBlockType | undefined;

/** Memoised, because the page re-renders whenever a live block appears or disappears. */
const BlockView = memo(
  ({View: Component, ...props}: PageBlockProps & Pick<PageBlockType, 'View'>) => (
    <Component {...props} />
  ),
);

/**
 * Distance beyond the screen in which blocks are rendered. Grows in steps: first only the visible
 * screen, then the next block, later a whole screen ahead. Blocks are low until their items have
 * loaded, so a large distance would render too many blocks at first.
 */
const useDrawDistance = () => {
  const [drawDistance, setDrawDistance] = useState(0);
  const drawNextBlock = () => setDrawDistance(NEXT_BLOCK);
  const drawAhead = () => setDrawDistance(DRAW_AHEAD);
  const hasLoaded = drawDistance > 0;
  useEffect(() => {
    if (hasLoaded) {
      // Also render a screen ahead if the user doesn't scroll.
      const timer = setTimeout(() => setDrawDistance(DRAW_AHEAD), TimeDelay.delay1500);
      return () => clearTimeout(timer);
    }
  }, [hasLoaded]);
  return {drawDistance, drawNextBlock, drawAhead};
};

type VisibleBlocksOptions = Pick<PageBlocksProps, 'listRef' | 'types'> & {
  seeBanner: ReturnType<typeof useBannerImpressions>;
};

/**
 * Calls the `onSee` of each block that becomes visible. `liveKeys` are the keys of the visible
 * blocks that rotate banners or play videos.
 */
const useVisibleBlocks = (
  blocks: PageBlock[],
  {types, listRef, seeBanner}: VisibleBlocksOptions,
) => {
  const {route} = usePressOrigin();
  const [liveKeys, setLiveKeys] = useState<readonly string[]>([]);
  const handleChange = (visibleBlocks: PageBlock[], appeared: PageBlock[]) => {
    const newKeys = visibleBlocks.filter(block => findType(types, block)?.isLive).map(getKey);
    // Keep the state if the same live blocks are visible, so that the page doesn't re-render while
    // the user scrolls.
    setLiveKeys(previous => (isEqual(previous, newKeys) ? previous : newKeys));
    const list = listRef.current;
    for (const block of appeared) {
      findType(types, block)?.onSee?.(block, {route, isAtEnd: !!list && isAtEnd(list), seeBanner});
    }
  };
  const viewabilityPairs = useViewableItems(blocks, getKey, handleChange);
  return {liveKeys, viewabilityPairs};
};

/** Long server-driven page. The parent loads the next blocks in `onEndReached`. */
export const PageBlocks = (props: PageBlocksProps) => {
  const {types, isFocused, listRef, paddingTop = 0} = props;
  const seeBanner = useBannerImpressions(props.pageId);
  const {drawDistance, drawNextBlock, drawAhead} = useDrawDistance();

  const sent = useFreezeWhileCovered(props.blocks);
  const blocks = sent.filter((block): block is PageBlock => !!findType(types, block));
  const {liveKeys, viewabilityPairs} = useVisibleBlocks(blocks, {types, listRef, seeBanner});

  const renderBlock = ({item: block}: {item: PageBlock}) => {
    const type = findType(types, block);
    return (
      // The key prevents a new block from reusing the state of a block that has scrolled away.
      <ErrorBoundary key={getKey(block)} name={`Block ${block.type}`} data={block}>
        <View>
          {type && (
            <BlockView
              View={type.View}
              block={block}
              isVisible={isFocused && liveKeys.includes(getKey(block))}
              onSeeBanner={seeBanner}
            />
          )}
          {/* A view instead of padding, so that `EmptyBlock` can remove the gap with a negative
              margin. */}
          <View style={styles.gap} />
        </View>
      </ErrorBoundary>
    );
  };

  return (
    <FlashList
      ref={listRef}
      testID={props.testID}
      data={blocks}
      keyExtractor={getKey}
      getItemType={({type}) => type}
      renderItem={renderBlock}
      drawDistance={drawDistance}
      onLoad={drawNextBlock}
      onScroll={drawAhead}
      // Unmount blocks that have scrolled away. The list would otherwise store them for reuse, but
      // blocks with different keys can't be reused.
      maxItemsInRecyclePool={0}
      renderScrollComponent={props.renderScrollComponent ?? renderListScroll}
      // In browsers, the list's calculations slow down scrolling, so run them less often.
      scrollEventThrottle={Platform.OS === 'web' ? 50 : 16}
      contentContainerStyle={{paddingTop: paddingTop + 16, paddingBottom: 48}}
      ListHeaderComponent={props.ListHeaderComponent}
      ListFooterComponent={props.ListFooterComponent}
      showsVerticalScrollIndicator={false}
      keyboardDismissMode={isIOS ? 'interactive' : 'on-drag'}
      viewabilityConfigCallbackPairs={viewabilityPairs}
      onEndReached={props.onEndReached}
      onEndReachedThreshold={1}
      refreshControl={
        <RefreshControl
          refreshing={false}
          onRefresh={props.onRefresh}
          progressViewOffset={paddingTop}
        />
      }
    />
  );
};

const styles = StyleSheet.create({gap: {height: 32}});
