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

/** A block as the server sent it: nobody knows yet what it holds. */
type SentBlock = Partial<PageBlock>;
type PageBlockTypes = Readonly<Record<string, PageBlockType<never>>>;

type PageBlocksProps = Pick<
  FlashListProps<PageBlock>,
  'ListHeaderComponent' | 'ListFooterComponent' | 'renderScrollComponent' | 'testID'
> & {
  types: PageBlockTypes;
  blocks: readonly SentBlock[];
  /** Reports name the page by it. */
  pageId: number;
  /** The screen is in sight. */
  isFocused: boolean;
  listRef: RefObject<FlashListRef<PageBlock> | null>;
  /** Room for a header that lies over the page. */
  paddingTop?: number;
  onEndReached: () => void;
  onRefresh: () => void;
};

const {isIOS} = deviceConfig;
const DRAW_AHEAD = 900;
/** Reaches the block below the first screen. */
const NEXT_BLOCK = 100;

const getKey = ({id, row_num, type}: PageBlock) => `${type}-${id ?? row_num}`;

const isAtEnd = (list: FlashListRef<PageBlock>) =>
  list.getAbsoluteLastScrollOffset() + list.getWindowSize().height >=
  list.getFirstItemOffset() + list.getChildContainerDimensions().height;

/** Drawn anew only when it is itself concerned, not with the whole page. */
const BlockView = memo(({View: Drawn, ...props}: PageBlockProps & Pick<PageBlockType, 'View'>) => (
  <Drawn {...props} />
));

/**
 * A long page of blocks, drawn by their types. Which blocks there are, and when more come, is not its
 * business.
 */
export const PageBlocks = (props: PageBlocksProps) => {
  const {types, isFocused, listRef, paddingTop = 0} = props;
  const {route} = usePressOrigin();
  const seeBanner = useBannerImpressions(props.pageId);
  const [liveBlocks, setLiveBlocks] = useState<readonly string[]>([]);
  const [drawAhead, setDrawAhead] = useState(0);
  const isFilled = drawAhead > 0;
  useEffect(() => {
    if (isFilled) {
      const timer = setTimeout(() => setDrawAhead(DRAW_AHEAD), TimeDelay.delay1500);
      return () => clearTimeout(timer);
    }
  }, [isFilled]);

  const findType = ({type, data}: SentBlock) =>
    findBlockType(types, type, data) as PageBlockType | undefined;
  const sent = useFreezeWhileCovered(props.blocks);
  const blocks = sent.filter((block): block is PageBlock => !!findType(block));

  const handleInSight = (inSight: PageBlock[], appeared: PageBlock[]) => {
    const live = inSight.filter(block => findType(block)?.isLive).map(getKey);
    // Most blocks look the same in sight: the page isn't drawn anew for them in the midst of scrolling.
    setLiveBlocks(known => (isEqual(known, live) ? known : live));
    const list = listRef.current;
    for (const block of appeared) {
      findType(block)?.onSee?.(block, {route, isAtEnd: !!list && isAtEnd(list), seeBanner});
    }
  };
  const sight = useViewableItems(blocks, getKey, handleInSight);

  const renderBlock = ({item: block}: {item: PageBlock}) => {
    const type = findType(block);
    return (
      // Keyed: a block that comes into sight must not take over the state of one that has left.
      <ErrorBoundary key={getKey(block)} name={`Block ${block.type}`} data={block}>
        <View>
          {type && (
            <BlockView
              View={type.View}
              block={block}
              isVisible={isFocused && liveBlocks.includes(getKey(block))}
              onSeeBanner={seeBanner}
            />
          )}
          {/* Not a padding: a block with nothing to show takes this room back. */}
          <View style={styles.room} />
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
      // Fills the first screen, then draws the next block, and a screen ahead once its goods are all there: beside
      // their first row the list would find room for blocks that it soon takes away.
      drawDistance={drawAhead}
      onLoad={() => setDrawAhead(NEXT_BLOCK)}
      onScroll={() => setDrawAhead(DRAW_AHEAD)}
      // Each block is drawn anew when it comes back: those out of sight would only fill the page.
      maxItemsInRecyclePool={0}
      renderScrollComponent={props.renderScrollComponent ?? renderListScroll}
      // In a browser the list's reckoning takes its time from the frames themselves.
      scrollEventThrottle={Platform.OS === 'web' ? 50 : 16}
      contentContainerStyle={{paddingTop: paddingTop + 16, paddingBottom: 48}}
      ListHeaderComponent={props.ListHeaderComponent}
      ListFooterComponent={props.ListFooterComponent}
      showsVerticalScrollIndicator={false}
      keyboardDismissMode={isIOS ? 'interactive' : 'on-drag'}
      viewabilityConfigCallbackPairs={sight}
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

const styles = StyleSheet.create({room: {height: 32}});
