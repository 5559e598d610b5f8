import type {HomeBlock} from 'App/api/records/banner';
import type {PageBlock} from 'App/components/blocks/blockTypes';
import {PageBlocks} from 'App/components/blocks/PageBlocks';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {TrackedScrollView} from 'App/platform/scrolling/scrollAnimation';
import type {FlashListRef} from '@shopify/flash-list';
import {type RefObject, useState} from 'react';
import {Animated, type ScrollViewProps} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {getHeaderHight, hasPromo, PROMO_END} from './headerSizes';
import {getSearchInput} from './homeBlocks';
import {homeBlockTypes} from './homeBlockTypes';
import {MainHeader} from './MainHeader';

type MainBlocksListProps = {
  data: HomeBlock[];
  isFocused: boolean;
  listRef: RefObject<FlashListRef<PageBlock> | null>;
  onEndReached: () => void;
  onRefresh: () => void;
};

const {isIOS} = deviceConfig;

/** Creates the list's scroll view. Its position, `scrollY`, collapses the header. */
const createFollowedScroll = () => {
  const scrollY = new Animated.Value(0);
  return {
    scrollY,
    renderScroll: (props: ScrollViewProps) => (
      <TrackedScrollView {...props} scrollY={scrollY} end={PROMO_END} />
    ),
  };
};

export const MainBlocksList = ({data, isFocused, listRef, ...events}: MainBlocksListProps) => {
  const {top} = useSafeAreaInsets();
  // Create the scroll view only once. With a new one, the list would lose its scroll position.
  const [{scrollY, renderScroll}] = useState(createFollowedScroll);
  const searchInput = getSearchInput(data[0]);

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
        // On iOS, the height of the header includes the status bar.
        paddingTop={getHeaderHight(hasPromo(searchInput)) + (isIOS ? 0 : top)}
        renderScrollComponent={renderScroll}
      />
    </>
  );
};
