import type {ComparisonItem} from 'App/api/records/item';
import {Carousel, type CarouselHandle} from 'App/components/ui/carousel/Carousel';
import {type ReactElement, useEffect, useRef} from 'react';
import {View} from 'react-native';

type ComparedColumnProps = {
  items: readonly ComparisonItem[];
  item: ComparisonItem;
  width: number;
  /** Called when the user swipes to another item. Undefined if each item has its own column. */
  onSwipe?: (item?: ComparisonItem) => void;
  renderItem: (item: ComparisonItem) => ReactElement;
  testID?: string;
};

/**
 * Column with one of the compared items. If there are more items than columns, the user can swipe
 * to the others.
 */
export const ComparedColumn = (props: ComparedColumnProps) => {
  const {items, item, width, onSwipe, renderItem, testID} = props;
  const carousel = useRef<CarouselHandle>(null);
  /** Distinguishes the user's swipes from the carousel's own animations. */
  const isSwiped = useRef(false);
  const page = items.indexOf(item);
  /** Page that the carousel shows or is moving to. */
  const shownPage = useRef(page);
  useEffect(() => {
    // A column has two carousels: one for the item's card, one for its name in the header. This one
    // follows when the user swipes the other.
    if (page !== shownPage.current) {
      shownPage.current = page;
      carousel.current?.animateToPage(page);
    }
  }, [page]);

  const handleMoveEnd = (nextPage: number) => {
    if (isSwiped.current) {
      isSwiped.current = false;
      shownPage.current = nextPage;
      onSwipe?.(items[nextPage]);
    }
  };
  return (
    <View style={{width}}>
      {onSwipe ? (
        <Carousel
          ref={carousel}
          isLooped
          currentPage={page}
          onScrollBeginDrag={() => {
            isSwiped.current = true;
          }}
          onAnimateNextPage={handleMoveEnd}
          testID={testID}
        >
          {items.map(renderItem)}
        </Carousel>
      ) : (
        renderItem(item)
      )}
    </View>
  );
};
