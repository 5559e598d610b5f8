import type {HomeBlock} from 'App/api/records/banner';
import type {PageBlock} from 'App/components/blocks/blockTypes';
import {PageBlocks} from 'App/components/blocks/PageBlocks';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {FollowedScrollView} from 'App/platform/scrolling/scrollFollowing';
import {getSelectedCityId} from 'App/store/location';
import type {FlashListRef} from '@shopify/flash-list';
import {type RefObject, useEffect, useRef, useState} from 'react';
import {Animated, type ScrollViewProps} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {getHeaderHight, hasPromo, PROMO_END} from './headerSizes';
import {getSearchInput} from './homeBlocks';
import {homeBlockTypes} from './homeBlockTypes';
import {MainHeader} from './MainHeader';

type MainBlocksListProps = {
  data: HomeBlock[];
  /** The screen is in sight. */
  isFocused: boolean;
  listRef: RefObject<FlashListRef<PageBlock> | null>;
  onEndReached: () => void;
  onRefresh: () => void;
};

const {isIOS} = deviceConfig;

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

/** The blocks of the home page under its header. */
export const MainBlocksList = ({data, isFocused, listRef, ...events}: MainBlocksListProps) => {
  const cityId = useAppSelector(getSelectedCityId);
  const {top} = useSafeAreaInsets();
  // With another scroll view the list would lose its place.
  const [{scrollY, renderScroll}] = useState(createFollowedScroll);
  const searchInput = getSearchInput(data[0]);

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

  return (
    <>
      {!!searchInput && <MainHeader data={searchInput} scrollY={scrollY} insetTop={top} />}
      <PageBlocks
        {...events}
        testID="mainContainerView"
        types={homeBlockTypes}
        blocks={data}
        pageId={Constants.banners.pageId.catalog}
        isFocused={isFocused}
        listRef={listRef}
        paddingTop={getHeaderHight(hasPromo(searchInput)) + (isIOS ? 0 : top)}
        renderScrollComponent={renderScroll}
      />
    </>
  );
};
