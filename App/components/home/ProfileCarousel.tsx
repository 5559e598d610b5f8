import type {ActualOrder} from 'App/api/records/order';
import {AvailableOrderItem} from 'App/components/order/AvailableOrderItem';
import {getWidth} from 'App/components/reviews/GoodsReviews';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {useHasUpdate} from 'App/helpers/hooks/useHasUpdate';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {pickupCodeActions} from 'App/store/pickupCode';
import {selectUser} from 'App/store/user';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {UpdateBlock} from './UpdateBlock';

type ProfileCarouselProps = {
  orders: readonly ActualOrder[];
  /** Also shows a card if there is a newer version of the app. */
  isMainScreen?: boolean;
};

/** Row of cards with the user's current orders. */
export const ProfileCarousel = ({orders, isMainScreen}: ProfileCarouselProps) => {
  const {dispatch} = useAppStore();
  const isSignedIn = useAppSelector(state => !!selectUser(state));
  const withUpdate = useHasUpdate() && !!isMainScreen;
  useEffectWhenFocused(() => {
    // Load the orders that wait at a pickup point, because their cards have a button for the QR
    // code.
    if (isSignedIn && orders.length) {
      dispatch(pickupCodeActions.getQROrdersRequest());
    }
  }, orders);

  const window = useWindowDimensions();
  const isWideWindow = window.width >= WIDE_WINDOW;
  const count = orders.length + (withUpdate ? 1 : 0);
  // A single card takes the full width, and two cards share a wide window. More cards scroll.
  const fitsWindow = count === 1 || (count === 2 && isWideWindow);
  const cardProps = {
    isRow: count === 1 && isWideWindow,
    style: fitsWindow
      ? ApplicationStyles.flex
      : // 360 points in a wide window, and at most 328 in a narrower one.
        {width: getWidth(window.width, count, '50%', 360, 328)},
  };
  const cards = (
    <>
      {orders.map((order, index) => (
        <AvailableOrderItem key={order.id ?? index} order={order} {...cardProps} />
      ))}
      {withUpdate && <UpdateBlock {...cardProps} />}
    </>
  );
  if (!count) {
    return null;
  }
  return fitsWindow ? (
    <View style={[styles.strip, styles.row]} testID="orderSlider">
      {cards}
    </View>
  ) : (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.row}
      testID="orderSlider"
    >
      {cards}
    </ScrollView>
  );
};

/** Minimum window width for a single card with all its content in one line. */
const WIDE_WINDOW = 720;

const styles = StyleSheet.create({
  // Offsets the padding of `row`, which leaves space for the cards' shadows.
  strip: {flexGrow: 0, marginVertical: -8},
  row: {
    flexDirection: 'row',
    columnGap: 8,
    paddingVertical: 8,
    paddingHorizontal: LAYOUT_INDENT,
  },
});
