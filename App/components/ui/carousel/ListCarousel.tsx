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
  /** Where it is known, no more items are drawn at first than there is room for. */
  itemWidth?: number;
  style?: StyleProp<ViewStyle>;
  hasFastScroll?: boolean;
  ListFooterComponent?: ReactElement;
  /** The strip has come to rest after a fling. */
  onPageBeingChanged?: (page: number, offsetX: number) => void;
};

const isBrowser = Platform.OS === 'web';
/** Where an item comes to rest: as far from the edge as the first one. */
const SNAP_PLACE = {scrollPaddingLeft: LAYOUT_INDENT} as ViewStyle;

const FEW_ITEMS = 5;
/** A browser tells of no flings: there the strip has come to rest when it stands still this long. */
const REST_MS = 120;

/** The item that a strip seems to show: the middle one of three, of two the one that isn't cut off. */
export const getVisiblePage = (visible: (number | null)[], count: number, page: number) => {
  const [first, second] = visible;
  if (visible.length === 3) {
    return second ?? page;
  }
  if (visible.length === 2) {
    return first === 0 && count !== 2 ? 0 : (second ?? page);
  }
  return page;
};

/** Handlers for as long as the strip is there: a list takes them only once. */
const useHandlers = <Item,>(props: ListCarouselProps<Item>, count: number) => {
  const page = useRef(0);
  const isFlung = useRef(false);

  const reportRest = ({contentOffset, contentSize}: NativeScrollEvent) => {
    const itemWidth = Math.ceil(contentSize.width / count);
    props.onPageBeingChanged?.(
      count < FEW_ITEMS ? Math.ceil(contentOffset.x / itemWidth) : page.current,
      contentOffset.x,
    );
  };
  const latest = useRef({props, count, reportRest});
  useEffect(() => {
    latest.current = {props, count, reportRest};
  });
  const [handlers] = useState(() => {
    const rest = debounce((event: NativeScrollEvent) => latest.current.reportRest(event), REST_MS);
    return {
      onViewableItemsChanged: (info: {
        viewableItems: ViewToken<Item>[];
        changed: ViewToken<Item>[];
      }) => {
        latest.current.props.onViewableItemsChanged?.(info);
        const visible = info.viewableItems.map(({index}) => index);
        page.current = getVisiblePage(visible, latest.current.count, page.current);
      },
      ...(isBrowser
        ? {
            onScroll: ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => rest(nativeEvent),
          }
        : {
            onMomentumScrollBegin: () => {
              isFlung.current = true;
            },
            // Phones also tell of ends that none was the beginning of, and of some twice.
            onMomentumScrollEnd: ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
              if (isFlung.current) {
                isFlung.current = false;
                latest.current.reportRest(nativeEvent);
              }
            },
          }),
    };
  });
  return handlers;
};

/** A strip of items that scrolls sideways. */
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
          place={index === count - 1}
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
      // Browsers know no interval, but where each item begins.
      pagingEnabled={isBrowser && isScrollable && !!props.snapToInterval}
      snapToAlignment={props.snapToAlignment}
      decelerationRate={props.hasFastScroll ? 'fast' : 'normal'}
      contentOffset={props.contentOffset}
      initialNumToRender={
        props.itemWidth ? Math.ceil(getScreenSize().width / props.itemWidth) : FEW_ITEMS
      }
      // Those out of sight come a few at a time, between the frames of whoever scrolls past.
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

// A list in a column takes all the height there is, unless it is told not to.
const styles = StyleSheet.create({list: {flexGrow: 0}});
