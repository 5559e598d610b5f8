import type {ComparisonItem} from 'App/api/records/item';
import {Carousel, type CarouselHandle} from 'App/components/ui/carousel/Carousel';
import {type ReactElement, useEffect, useRef} from 'react';
import {View} from 'react-native';

type ComparedColumnProps = {
  items: readonly ComparisonItem[];
  /** The one in the column. */
  item: ComparisonItem;
  width: number;
  /** Absent where each item has a column. */
  onTurn?: (item?: ComparisonItem) => void;
  renderItem: (item: ComparisonItem) => ReactElement;
  testID?: string;
};

/** One of the compared items; a swipe turns the column to another. */
export const ComparedColumn = (props: ComparedColumnProps) => {
  const {items, item, width, onTurn, renderItem, testID} = props;
  const carousel = useRef<CarouselHandle>(null);
  const isSwiped = useRef(false);
  const page = items.indexOf(item);
  const shownPage = useRef(page);
  useEffect(() => {
    // The column has been turned elsewhere: its card and its name follow each other.
    if (page !== shownPage.current) {
      shownPage.current = page;
      carousel.current?.animateToPage(page);
    }
  }, [page]);

  const turn = (nextPage: number) => {
    if (isSwiped.current) {
      isSwiped.current = false;
      shownPage.current = nextPage;
      onTurn?.(items[nextPage]);
    }
  };
  return (
    <View style={{width}}>
      {onTurn ? (
        <Carousel
          ref={carousel}
          isLooped
          currentPage={page}
          onScrollBeginDrag={() => {
            isSwiped.current = true;
          }}
          onAnimateNextPage={turn}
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
