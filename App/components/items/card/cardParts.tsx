import {FirebaseCrashlytics} from 'App/analytics/FirebaseCrashlytics';
import type {Item} from 'App/api/records/item';
import {hasBadges} from 'App/components/items/badgeLabels';
import {ItemCardPrices} from 'App/components/items/ItemCardPrices';
import {ItemPropertyLabels} from 'App/components/items/ItemPropertyLabels';
import {RatingAndComments} from 'App/components/items/RatingAndComments';
import {usePriceSign} from 'App/components/items/usePriceSign';
import {DescriptionFadeOut} from 'App/components/ui/text/DescriptionFadeOut';
import {FText} from 'App/components/ui/text/FText';
import {WishButton} from 'App/components/wish/WishButton';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getCardPrices} from 'App/helpers/item/prices';
import {getItemRating} from 'App/helpers/item/ratings';
import {selectItemStatus} from 'App/store/itemStatus';
import {wishActions} from 'App/store/wish';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {cornerStyles} from './ItemCard';

type PartProps = {item: Item; testID?: string};

type CardBadgesProps = PartProps & {
  hideTypes?: readonly string[];
  /** Shows badges that don't fit into the first line in a second one. */
  hasSecondLine?: boolean;
};

/**
 * Line of badges. Keeps its height if there are none, so that the prices of neighbouring cards are
 * aligned.
 */
export const CardBadges = ({item, hideTypes, hasSecondLine}: CardBadgesProps) =>
  hasBadges(item, hideTypes) ? (
    <ItemPropertyLabels
      item={item}
      hideTypes={hideTypes}
      style={hasSecondLine ? fixed.allBadges : fixed.badges}
    />
  ) : (
    <View style={fixed.badges} />
  );

type CardPricesProps = PartProps & {
  /** Shows the price only once it is known that the item is sold in the user's city. */
  isOnlyIfSold?: boolean;
  /** Reserves space for both the retail and the wholesale price. */
  hasSpaceForBoth?: boolean;
};

/**
 * Price that applies to the user, or both prices with `hasSpaceForBoth`. A separate component, so
 * that the rest of the card doesn't re-render when the item's status loads.
 */
export const CardPrices = ({item, isOnlyIfSold, hasSpaceForBoth, testID}: CardPricesProps) => {
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const sign = usePriceSign(item.id);
  const {unit, ...prices} = getCardPrices(item, status);
  const isSold = !!prices.price && status.is_available_in_settlement;
  if (isOnlyIfSold && !isSold) {
    // Keep the space of the price.
    return <View style={fixed.prices} />;
  }
  return (
    <ItemCardPrices
      itemPrices={prices}
      sid={item.sid}
      currencySign={unit ? `${sign}/${unit}` : sign}
      isRecommendation={!hasSpaceForBoth}
      style={[fixed.prices, hasSpaceForBoth && fixed.pair]}
      testID={testID}
    />
  );
};

/**
 * Name in two lines. If it is longer, the second line fades out. A third line is rendered only to
 * detect that, and cut off.
 */
export const CardName = ({item, testID}: PartProps) => {
  const styles = useStyles();
  return (
    <View style={fixed.name}>
      <View>
        <FText style={styles.name} numberOfLines={3} testID={testID}>
          {item.name}
        </FText>
        <DescriptionFadeOut style={fixed.fade} />
      </View>
    </View>
  );
};

const GOOD_RATING = 4;

type CardRatingProps = {
  item: Item;
  withLowRatings?: boolean;
};

/** Rating of an item. Low ratings are hidden, unless `withLowRatings` is set. */
export const CardRating = ({item, withLowRatings}: CardRatingProps) => {
  const {average, reviewsCount} = getItemRating(item);
  const hasRating = !!average || !!reviewsCount;
  const hasGoodRating = !!reviewsCount && average >= GOOD_RATING;
  return (withLowRatings ? hasRating : hasGoodRating) ? (
    <RatingAndComments
      averageRating={average}
      commentsCount={reviewsCount}
      containerStyles={fixed.rating}
    />
  ) : null;
};

type CardHeartProps = {
  item: Item;
  isBesidePhoto?: boolean;
  /** Reports the category of the list to analytics, instead of the category of the item. */
  isInRow?: boolean;
  style?: StyleProp<ViewStyle>;
};

export const CardHeart = ({item, isBesidePhoto, isInRow, style}: CardHeartProps) => {
  const dispatch = useAppDispatch();
  const textColor = useTheme().text;
  const {route, algo, wishList} = usePressOrigin();
  const categoryId = isInRow
    ? (route?.params as {categoryId?: number} | undefined)?.categoryId
    : undefined;
  return (
    <WishButton
      itemID={item.id}
      color={isBesidePhoto ? textColor : undefined}
      style={style ?? (!isBesidePhoto && cornerStyles.left)}
      onAction={isWished => {
        dispatch(wishActions.addOrRemoveItemRequest({item, isWished, algo, wishList, categoryId}));
        FirebaseCrashlytics.logPress('wish', {sid: item.sid, id: item.id});
      }}
    />
  );
};

const LINE = Fonts.type.base14.lineHeight;

const fixed = StyleSheet.create({
  badges: {height: 20, marginTop: 8, overflow: 'hidden'},
  // Compensates the margin of 4 below each badge, which isn't needed above the price.
  allBadges: {marginTop: 8, marginBottom: -4},
  prices: {minHeight: 20, marginTop: 8},
  pair: {minHeight: 40},
  name: {height: 2 * LINE, marginTop: 4, overflow: 'hidden'},
  // Fades out the second line if a third one is cut off. With fewer lines, `top` and `bottom` leave
  // no height, so nothing fades.
  fade: {top: LINE, bottom: LINE, height: 'auto'},
  rating: {marginTop: 8, marginBottom: 0},
});

const useStyles = themed(theme => ({
  name: {...Fonts.type.base14, color: theme.text},
}));
