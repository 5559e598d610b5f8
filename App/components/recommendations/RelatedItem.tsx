import type {Item} from 'App/api/records/item';
import {Calculator} from 'App/components/cart/Calculator';
import {Mature} from 'App/components/icons';
import {CompareToggle} from 'App/components/items/CompareToggle';
import {ItemCardPrices} from 'App/components/items/ItemCardPrices';
import {ItemPropertyLabels} from 'App/components/items/ItemPropertyLabels';
import {Price} from 'App/components/items/Price';
import {RatingAndComments} from 'App/components/items/RatingAndComments';
import {FText} from 'App/components/ui/FText';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {DescriptionFadeOut} from 'App/components/ui/text/DescriptionFadeOut';
import {WishButton} from 'App/components/wish/WishButton';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getStretchedStyle} from 'App/helpers/item/items';
import {getItemPhoto} from 'App/helpers/item/photos';
import {getItemPrice} from 'App/helpers/item/prices';
import type {ActiveRoute} from 'App/helpers/navigationState';
import {itemInStockSelector, selectItemStatus} from 'App/store/itemStatus';
import {isConnectedSelector} from 'App/store/stuff';
import {selectCurrencyGrapheme} from 'App/store/user';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {memo} from 'react';
import {type StyleProp, TouchableOpacity, View, type ViewStyle} from 'react-native';

/** Width of a card in a strip. */
export const platformSizeRelated = deviceConfig.isTablet ? 196 : 160;

/** How the cards of a strip look. */
export type RelatedItemLook = {
  /** The retail and the wholesale price, and a name that fades out. */
  isCard?: boolean;
  /** The same, with the heart on the left. */
  isBlockCatalog?: boolean;
  isStretched?: boolean;
  withBadges?: boolean;
  useRatingBlock?: boolean;
  withCompare?: boolean;
  hideWish?: boolean;
};

type RelatedItemProps = RelatedItemLook & {
  relatedItem: Item;
  /** From 1. */
  position: number;
  onPress: (item: Item, position: number) => void;
  addOrRemoveWishItem: (item: Item) => void;
  /** The user hasn't said yet that they are of age. */
  isAdult?: boolean;
  onPressMature?: () => void;
  algo?: string;
  rsId?: string;
  route?: ActiveRoute;
  isDarkMode?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

const GOOD_RATING = 4;

/** An item in a strip of recommendations. */
export const RelatedItem = memo((props: RelatedItemProps) => {
  const {relatedItem: item, position, isAdult, isStretched, withCompare, algo, rsId, route} = props;
  const {id, sid, name = '', averageRating = 0, commentsCount} = item;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const styles = getStyles(isDarkMode);
  const status = useAppSelector(state => selectItemStatus(state, id));
  const isConnected = useAppSelector(isConnectedSelector);
  const hasBothPrices = !!(props.isCard || props.isBlockCatalog);

  return (
    <View style={[styles.card, props.style]}>
      <TouchableOpacity
        style={styles.link}
        activeOpacity={1}
        onPress={() => props.onPress(item, position)}
        disabled={isAdult}
        // A button can't hold others, such as badges.
        accessibilityRole="link"
        accessibilityLabel={`Товар ${name}`}
        testID={props.testID}
      >
        <ImageWithErrorHandler
          source={{uri: getItemPhoto(item)}}
          style={[styles.photo, isStretched && getStretchedStyle(isDarkMode)]}
          hideBackground={isAdult}
          isRounded
        >
          {isAdult && (
            <View style={styles.veil}>
              <Mature size={80} color={Colors.grey38} />
            </View>
          )}
        </ImageWithErrorHandler>
        {!isAdult && props.withBadges && (
          <ItemPropertyLabels item={item} hideTypes={HIDDEN_BADGES} style={styles.badges} />
        )}
        {status.is_available_in_settlement && <Prices {...{item, hasBothPrices, isDarkMode}} />}
        <View>
          <FText
            style={styles.name}
            numberOfLines={2}
            ellipsizeMode={hasBothPrices ? 'clip' : 'tail'}
            testID="itemName"
          >
            {name}
          </FText>
          {hasBothPrices && <DescriptionFadeOut isDarkMode={isDarkMode} />}
        </View>
        {props.useRatingBlock && averageRating >= GOOD_RATING && !!commentsCount && (
          <RatingAndComments
            averageRating={averageRating}
            commentsCount={commentsCount}
            containerStyles={styles.rating}
          />
        )}
      </TouchableOpacity>

      {isAdult && (
        <TouchableOpacity onPress={props.onPressMature} accessibilityRole="button">
          <FText style={styles.confirm}>Подтвердить</FText>
        </TouchableOpacity>
      )}
      {!isAdult && itemInStockSelector(status) && (
        <Calculator
          item={item}
          hasButton
          buttonType="primaryS"
          stepperSize="S"
          testID={`itemViewAddToCart-${sid}`}
          isCard={hasBothPrices}
          {...{route, isConnected, isDarkMode, algo, position, rsId}}
        />
      )}
      {!isAdult && !props.hideWish && (
        <WishButton
          itemID={id}
          onAction={() => props.addOrRemoveWishItem(item)}
          style={[styles.mark, withCompare || props.isBlockCatalog ? styles.left : styles.right]}
        />
      )}
      {!isAdult && withCompare && (
        <CompareToggle
          item={item}
          categoryId={status.comparison_category_id}
          algo={algo}
          style={[styles.mark, styles.right]}
        />
      )}
    </View>
  );
});

const HIDDEN_BADGES = [Constants.badgeTypes.wholesale];

type PricesProps = {item: Item; hasBothPrices: boolean; isDarkMode: boolean};

const Prices = ({item, hasBothPrices, isDarkMode}: PricesProps) => {
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const sign = useAppSelector(selectCurrencyGrapheme) ?? '';
  const prices = getItemPrice(item, status);
  if (!prices.price) {
    return null;
  }
  return hasBothPrices ? (
    <ItemCardPrices itemPrices={prices} sid={item.sid} isRecommendation />
  ) : (
    <Price
      price={prices.price}
      oldPrice={prices.maxPrice}
      currencySign={status.is_weighted_goods ? Constants.weightedItemParams.value(sign) : sign}
      isHorizontal
      maxSize={platformSizeRelated}
      isDarkMode={isDarkMode}
    />
  );
};

const getStyles = themed(isDarkMode => ({
  // As high as the highest card of the strip, so that the buttons stand in a line.
  card: {flexGrow: 1, width: platformSizeRelated, marginRight: 16, rowGap: 8},
  link: {flexGrow: 1, rowGap: 4},
  photo: {width: '100%', aspectRatio: 1, marginBottom: 4},
  veil: {
    position: 'absolute',
    width: '100%',
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: isDarkMode ? Colors.darkSurface : Colors.grey8,
  },
  badges: {maxHeight: 20, overflow: 'hidden'},
  name: {...Fonts.type.base14, color: isDarkMode ? Colors.white : Colors.grey87},
  confirm: {...Fonts.type.bold14, color: isDarkMode ? Colors.lightBlueSky : Colors.taviBlue},
  rating: {marginBottom: 0},
  mark: {position: 'absolute', top: 4},
  left: {left: 4},
  right: {right: 4},
}));
