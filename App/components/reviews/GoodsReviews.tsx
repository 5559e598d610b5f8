import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {type DimensionValue, StyleSheet, useWindowDimensions, View} from 'react-native';
import {GoodReview, MAX_ITEMS_COUNT, MAX_PHOTOS_COUNT, OtherItems} from './GoodReview';

const WIDE_WINDOW = 720;
const NARROW_WINDOW = 360;

/**
 * Returns the width of each card in a row of `count` cards. In wide windows, two cards get `half`,
 * and more cards get `wide`. Otherwise they get `narrow`.
 */
export const getWidth = (
  window: number,
  count: number,
  half: DimensionValue,
  wide: number,
  narrow: number,
): DimensionValue => {
  if (count === 1) {
    return '100%';
  }
  if (window >= WIDE_WINDOW) {
    return count === 2 ? half : wide;
  }
  return window < NARROW_WINDOW ? window - 2 * LAYOUT_INDENT : narrow;
};

const HALF = '49.4%';

/** The profile's row of bought items that the user hasn't reviewed yet. */
export const GoodsReviews = () => {
  const window = useWindowDimensions();
  const items = useAppSelector(({catalog}) => catalog.itemsForWidgetEvaluation) ?? Constants.array;

  if (!items.length) {
    return null;
  }
  const hasMore = items.length > MAX_ITEMS_COUNT;
  const single = hasMore ? items.slice(0, MAX_ITEMS_COUNT - 1) : items;
  const others = items.slice(single.length);
  const width = getWidth(window.width, items.length, HALF, 328, 331);
  const cards = single.map(item => <GoodReview key={item.itemId} item={item} width={width} />);

  if (items.length === 1 || width === HALF) {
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
      {hasMore && (
        <OtherItems
          sizeItems={others.length}
          images={others
            .slice(0, others.length > MAX_ITEMS_COUNT ? MAX_PHOTOS_COUNT : MAX_ITEMS_COUNT)
            .map(({imgUrl}) => imgUrl)}
        />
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
