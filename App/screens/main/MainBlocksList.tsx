import type {HomeBlock} from 'App/api/records/banner';
import {PartBoundary} from 'App/components/ui/empty/PartBoundary';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useItemsInSight} from 'App/helpers/hooks/useItemsInSight';
import {FollowedScrollView} from 'App/platform/scrollFollowing';
import {getSelectedCityId} from 'App/store/location';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {FlashList, type FlashListRef} from '@shopify/flash-list';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type RefObject, useEffect, useRef, useState} from 'react';
import {
  Animated,
  KeyboardAvoidingView,
  Platform,
  RefreshControl,
  type ScrollViewProps,
  StyleSheet,
  View,
} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {HomeBlockView} from './HomeBlockView';
import {getHeaderHight, hasPromo, PROMO_END} from './headerSizes';
import {getSearchInput, getShownBlocks, type ShownBlock} from './homeBlocks';
import {MainHeader} from './MainHeader';
import {useHomeImpressions} from './useHomeImpressions';

type MainBlocksListProps = {
  data: HomeBlock[];
  /** The screen is in sight. */
  isFocused: boolean;
  listRef: RefObject<FlashListRef<ShownBlock> | null>;
  onEndReached: () => void;
  onRefresh: () => void;
};

const {isIOS} = deviceConfig;
/** Blocks that move, play or count what they show while they are in sight. */
const LIVE_TYPES: readonly ShownBlock['type'][] = ['MainCarousel', 'VideoBanner', 'BestOffers'];

const DRAW_AHEAD = 900;

const getKey = ({id, row_num, type}: ShownBlock) => String(id ?? `${type}-${row_num}`);

const isAtEnd = (list: FlashListRef<ShownBlock>) =>
  list.getAbsoluteLastScrollOffset() + list.getWindowSize().height >=
  list.getFirstItemOffset() + list.getChildContainerDimensions().height;

/** Gives a list a scroll view that the header follows until it is folded. */
const createFollowedScroll = () => {
  const scrollY = new Animated.Value(0);
  return {
    scrollY,
    renderScroll: (props: ScrollViewProps) => (
      <FollowedScrollView {...props} scrollY={scrollY} end={PROMO_END} />
    ),
  };
};

/** The blocks of the home page under its header. Which blocks there are, and when more come, is not its business. */
export const MainBlocksList = (props: MainBlocksListProps) => {
  const {data, isFocused, listRef} = props;
  const cityId = useAppSelector(getSelectedCityId);
  const {top} = useSafeAreaInsets();
  // With another scroll view the list would lose its place.
  const [{scrollY, renderScroll}] = useState(createFollowedScroll);
  const {seeBlock, seeBanner} = useHomeImpressions();
  const [liveBlocks, setLiveBlocks] = useState<readonly string[]>([]);

  const blocks = getShownBlocks(data);
  const searchInput = getSearchInput(data[0]);
  const headerHeight = getHeaderHight(hasPromo(searchInput)) + (isIOS ? 0 : top);

  const handleInSight = (inSight: ShownBlock[], appeared: ShownBlock[]) => {
    const live = inSight.filter(({type}) => LIVE_TYPES.includes(type)).map(getKey);
    // Most blocks look the same in sight: the page isn't drawn anew for them in the midst of scrolling.
    setLiveBlocks(known => (isEqual(known, live) ? known : live));
    for (const block of appeared) {
      seeBlock(block, !!listRef.current && isAtEnd(listRef.current));
    }
  };
  const sight = useItemsInSight(blocks, getKey, handleInSight);

  // Another city has other goods. At the start the city comes later than the page: that is no change.
  const shownCityId = useRef(cityId);
  useEffect(() => {
    // A page out of sight can't be scrolled.
    if (isFocused && shownCityId.current !== cityId) {
      if (shownCityId.current) {
        listRef.current?.scrollToOffset({offset: 0, animated: false});
      }
      shownCityId.current = cityId;
    }
  }, [cityId, isFocused, listRef]);

  const renderBlock = ({item}: {item: ShownBlock}) => (
    // Keyed: a block that comes into sight must not take over the state of one that has left.
    <PartBoundary key={getKey(item)} name={`Block ${item.type}`} data={item}>
      <View style={styles.block}>
        <HomeBlockView
          block={item}
          isVisible={isFocused && liveBlocks.includes(getKey(item))}
          onSeeBanner={seeBanner}
        />
      </View>
    </PartBoundary>
  );

  return (
    // Quantities can be typed on the page.
    <KeyboardAvoidingView style={ApplicationStyles.flex} behavior="padding" enabled={isFocused}>
      <FlashList
        ref={listRef}
        testID="mainContainerView"
        data={blocks}
        keyExtractor={getKey}
        getItemType={({type}) => type}
        renderItem={renderBlock}
        // Fills the first screen at once, and then draws a screen ahead: a block of goods takes a while.
        overrideProps={{initialDrawBatchSize: 4}}
        drawDistance={DRAW_AHEAD}
        renderScrollComponent={renderScroll}
        // In a browser the list's reckoning takes its time from the frames themselves.
        scrollEventThrottle={Platform.OS === 'web' ? 50 : 16}
        contentContainerStyle={{
          paddingTop: headerHeight + 16,
          paddingBottom: 48,
        }}
        showsVerticalScrollIndicator={false}
        keyboardDismissMode={isIOS ? 'interactive' : 'on-drag'}
        viewabilityConfigCallbackPairs={sight}
        onEndReached={props.onEndReached}
        onEndReachedThreshold={1}
        refreshControl={
          <RefreshControl
            refreshing={false}
            onRefresh={props.onRefresh}
            progressViewOffset={headerHeight}
          />
        }
      />
      {!!searchInput && <MainHeader data={searchInput} scrollY={scrollY} insetTop={top} />}
    </KeyboardAvoidingView>
  );
};

const styles = StyleSheet.create({block: {paddingBottom: 32}});
