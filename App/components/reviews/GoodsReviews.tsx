import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {type DimensionValue, StyleSheet, useWindowDimensions, View} from 'react-native';
import {GoodReview, MAX_ITEMS_COUNT, OtherItems} from './GoodReview';

const WIDE_WINDOW = 720;
const NARROW_WINDOW = 360;

/** Returns the width of a card in a row of `count` cards. */
export const getWidth = (
  windowWidth: number,
  count: number,
  halfWidth: DimensionValue,
  wideWidth: number,
  narrowWidth: number,
): DimensionValue => {
  if (count === 1) {
    return '100%';
  }
  if (windowWidth >= WIDE_WINDOW) {
    return count === 2 ? halfWidth : wideWidth;
  }
  return windowWidth < NARROW_WINDOW ? windowWidth - 2 * LAYOUT_INDENT : narrowWidth;
};

const HALF_WIDTH = '49.4%';
const WIDE_WIDTH = 328;
const NARROW_WIDTH = 331;

/** The profile's row of bought items that the user hasn't reviewed yet. */
export const GoodsReviews = () => {
  const window = useWindowDimensions();
  const items = useAppSelector(({catalog}) => catalog.itemsForWidgetEvaluation) ?? Constants.array;

  if (!items.length) {
    return null;
  }
  // If there are too many items, the last card stands for the others.
  const cardCount = items.length > MAX_ITEMS_COUNT ? MAX_ITEMS_COUNT - 1 : items.length;
  const otherItems = items.slice(cardCount);
  const width = getWidth(window.width, items.length, HALF_WIDTH, WIDE_WIDTH, NARROW_WIDTH);
  const cards = items
    .slice(0, cardCount)
    .map(item => <GoodReview key={item.itemId} item={item} width={width} />);

  // A single card always fits. In a wide window, two cards do as well.
  const fitsWithoutScrolling = items.length === 1 || width === HALF_WIDTH;
  if (fitsWithoutScrolling) {
    return (
      <View style={[styles.strip, styles.row]} testID="goodsReviews">
        {cards}
      </View>
    );
  }
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.row}
      testID="goodsReviews"
    >
      {cards}
      {otherItems.length > 0 && (
        <OtherItems sizeItems={otherItems.length} images={otherItems.map(({imgUrl}) => imgUrl)} />
      )}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  // Cancels out the padding of `row`, which leaves room for the cards' shadows.
  strip: {flexGrow: 0, marginVertical: -8},
  row: {
    flexDirection: 'row',
    columnGap: 8,
    paddingVertical: 8,
    paddingHorizontal: LAYOUT_INDENT,
  },
});
