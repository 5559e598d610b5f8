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
  /** Badges that find no room in the first line stand in a second one. */
  hasSecondLine?: boolean;
};

/** One line of badges. It keeps its place without any, so that the prices of neighbours stand in one line. */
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
  /** Waits until the item is known to be sold in the buyer's settlement. */
  isOnlyIfSold?: boolean;
  /** The retail and the wholesale price, where there are both. */
  isPair?: boolean;
};

/** The price that the buyer pays. Apart from the card, which stays as it is when the item's status comes. */
export const CardPrices = ({item, isOnlyIfSold, isPair, testID}: CardPricesProps) => {
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const sign = usePriceSign(item.id);
  const {unit, ...prices} = getCardPrices(item, status);
  return !isOnlyIfSold || (!!prices.price && status.is_available_in_settlement) ? (
    <ItemCardPrices
      itemPrices={prices}
      sid={item.sid}
      currencySign={unit ? `${sign}/${unit}` : sign}
      isRecommendation={!isPair}
      style={[fixed.prices, isPair && fixed.pair]}
      testID={testID}
    />
  ) : (
    <View style={fixed.prices} />
  );
};

/** Two lines, whose end fades only where a third one is cut off. */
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

/** Less is not worth boasting of. */
const GOOD_RATING = 4;

type CardRatingProps = {
  item: Item;
  /** Whatever buyers think of it, not only praise. */
  isAny?: boolean;
};

export const CardRating = ({item, isAny}: CardRatingProps) => {
  const {average, reviewsCount} = getItemRating(item);
  return (isAny ? average || reviewsCount : reviewsCount && average >= GOOD_RATING) ? (
    <RatingAndComments
      averageRating={average}
      commentsCount={reviewsCount}
      containerStyles={fixed.rating}
    />
  ) : null;
};

type CardHeartProps = {
  item: Item;
  /** Stands beside the photo, not on it. */
  isBeside?: boolean;
  /** Reports the category of the list in place of the item's own. */
  isInRow?: boolean;
  style?: StyleProp<ViewStyle>;
};

export const CardHeart = ({item, isBeside, isInRow, style}: CardHeartProps) => {
  const dispatch = useAppDispatch();
  const ownColor = useTheme().text;
  const {route, algo, wishList} = usePressOrigin();
  const categoryId = isInRow
    ? (route?.params as {categoryId?: number} | undefined)?.categoryId
    : undefined;
  return (
    <WishButton
      itemID={item.id}
      color={isBeside ? ownColor : undefined}
      style={style ?? (!isBeside && cornerStyles.left)}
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
  // Each badge has 4 points below it, which the price doesn't need.
  allBadges: {marginTop: 8, marginBottom: -4},
  prices: {minHeight: 20, marginTop: 8},
  pair: {minHeight: 40},
  name: {height: 2 * LINE, marginTop: 4, overflow: 'hidden'},
  // As high as what is cut off: nothing is seen of it beside a short name.
  fade: {top: LINE, bottom: LINE, height: 'auto'},
  rating: {marginTop: 8, marginBottom: 0},
});

const useStyles = themed(theme => ({
  name: {...Fonts.type.base14, color: theme.text},
}));
