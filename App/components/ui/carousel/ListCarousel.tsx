import {MemoizedItem} from 'App/components/ui/layout/MemoizedItem';
import {Constants} from 'App/config/Constants';
import {FlatList} from 'App/platform/scrolling/lists';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {getScreenSize} from 'App/theme/screenSize';
import {useTheme} from 'App/theme/theme';
import {debounce} from 'es-toolkit/function/debounce';
import {type ReactElement, useEffect, useRef, useState} from 'react';
import {
  type FlatListProps,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
  type ViewToken,
} from 'react-native';

type ListCarouselProps<Item> = Pick<
  FlatListProps<Item>,
  | 'contentContainerStyle'
  | 'contentOffset'
  | 'onViewableItemsChanged'
  | 'snapToAlignment'
  | 'snapToInterval'
  | 'testID'
> & {
  data?: readonly Item[];
  renderItem: (item: Item, index: number, isLast: boolean) => ReactElement | null;
  /** Width of an item. If set, only the items that fit on the screen are rendered at first. */
  itemWidth?: number;
  style?: StyleProp<ViewStyle>;
  hasFastScroll?: boolean;
  ListFooterComponent?: ReactElement;
  /** Called when the carousel has come to rest after a swipe. */
  onPageBeingChanged?: (page: number, offsetX: number) => void;
};

const isBrowser = Platform.OS === 'web';
/** Items snap to the same distance from the edge as the first item. */
const SNAP_PLACE = {scrollPaddingLeft: LAYOUT_INDENT} as ViewStyle;

const FEW_ITEMS = 5;
/**
 * In milliseconds. Browsers don't report when a swipe has ended, so the carousel counts as stopped
 * if it hasn't moved for this long.
 */
const REST_MS = 120;

/** Returns the index of the visible item that counts as the current page. */
export const getVisiblePage = (visible: (number | null)[], count: number, page: number) => {
  const [first, second] = visible;
  if (visible.length === 3) {
    return second ?? page;
  }
  if (visible.length === 2) {
    const isStartOfLongerList = first === 0 && count !== 2;
    return isStartOfLongerList ? 0 : (second ?? page);
  }
  return page;
};

type VisibleItems<Item> = {viewableItems: ViewToken<Item>[]; changed: ViewToken<Item>[]};
type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;
type StopHandler = (event: NativeScrollEvent) => void;

const createBrowserHandlers = (onStop: StopHandler) => {
  const callWhenStopped = debounce(onStop, REST_MS);
  return {onScroll: ({nativeEvent}: ScrollEvent) => callWhenStopped(nativeEvent)};
};

const createPhoneHandlers = (onStop: StopHandler) => {
  let hasMomentum = false;
  return {
    onMomentumScrollBegin: () => {
      hasMomentum = true;
    },
    // Ignore false reports: phones also report the end of a scroll that never began, and some ends
    // twice.
    onMomentumScrollEnd: ({nativeEvent}: ScrollEvent) => {
      if (hasMomentum) {
        hasMomentum = false;
        onStop(nativeEvent);
      }
    },
  };
};

/**
 * Returns handlers that report the visible items, and the page when the list stops. The handlers
 * never change, because `FlatList` doesn't support a new `onViewableItemsChanged`.
 */
const useHandlers = <Item,>(props: ListCarouselProps<Item>, count: number) => {
  const page = useRef(0);

  const handleVisibleItems = (info: VisibleItems<Item>) => {
    props.onViewableItemsChanged?.(info);
    const visible = info.viewableItems.map(({index}) => index);
    page.current = getVisiblePage(visible, count, page.current);
  };
  const reportPage = ({contentOffset, contentSize}: NativeScrollEvent) => {
    const itemWidth = Math.ceil(contentSize.width / count);
    const pageAtOffset = Math.ceil(contentOffset.x / itemWidth);
    // In a short list, report the page at the scroll offset, because the same items may stay
    // visible while the user scrolls.
    props.onPageBeingChanged?.(count < FEW_ITEMS ? pageAtOffset : page.current, contentOffset.x);
  };

  const latest = useRef({handleVisibleItems, reportPage});
  useEffect(() => {
    latest.current = {handleVisibleItems, reportPage};
  });
  const [handlers] = useState(() => {
    const createStopHandlers = isBrowser ? createBrowserHandlers : createPhoneHandlers;
    return {
      onViewableItemsChanged: (info: VisibleItems<Item>) => latest.current.handleVisibleItems(info),
      ...createStopHandlers(event => latest.current.reportPage(event)),
    };
  });
  return handlers;
};

/** Row of items that scrolls horizontally. To show one page at a time, use `Carousel`. */
export const ListCarousel = <Item,>(props: ListCarouselProps<Item>) => {
  const {data = Constants.array as readonly Item[], renderItem} = props;
  const theme = useTheme();
  const count = data.length;
  const isScrollable = count > 1 || !!props.ListFooterComponent;
  const handlers = useHandlers(props, count);

  return (
    <FlatList
      horizontal
      data={data}
      renderItem={({item, index}) => (
        <MemoizedItem
          item={item}
          index={index}
          // Passed to `renderItem` as `isLast`.
          extraData={index === count - 1}
          renderItem={renderItem}
        />
      )}
      keyExtractor={(_item, index) => String(index + 1)}
      extraData={renderItem}
      ListFooterComponent={props.ListFooterComponent}
      showsHorizontalScrollIndicator={false}
      directionalLockEnabled
      bounces={isScrollable}
      snapToInterval={isScrollable ? props.snapToInterval : undefined}
      // Browsers don't support `snapToInterval`. With `pagingEnabled`, they snap to the start of
      // each item.
      pagingEnabled={isBrowser && isScrollable && !!props.snapToInterval}
      snapToAlignment={props.snapToAlignment}
      decelerationRate={props.hasFastScroll ? 'fast' : 'normal'}
      contentOffset={props.contentOffset}
      initialNumToRender={
        props.itemWidth ? Math.ceil(getScreenSize().width / props.itemWidth) : FEW_ITEMS
      }
      // Render hidden items a few at a time, so that scrolling stays smooth.
      maxToRenderPerBatch={2}
      updateCellsBatchingPeriod={64}
      windowSize={7}
      style={[
        styles.list,
        {backgroundColor: theme.background},
        ApplicationStyles.paddingOnlyOnPhone,
        props.style,
        isBrowser && SNAP_PLACE,
      ]}
      contentContainerStyle={props.contentContainerStyle}
      testID={props.testID}
      {...handlers}
    />
  );
};

// Don't let the list grow. By default, a list in a column takes all the available height.
const styles = StyleSheet.create({list: {flexGrow: 0}});
