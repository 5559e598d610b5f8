import type {Item} from 'App/api/records/item';
import {Calculator} from 'App/components/cart/Calculator';
import {CompareToggle} from 'App/components/items/CompareToggle';
import {Price} from 'App/components/items/Price';
import {FText} from 'App/components/ui/FText';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {WishButton} from 'App/components/wish/WishButton';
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
import {TouchableOpacity, View} from 'react-native';

export type RecommendationCardProps = {
  item: Item;
  /** From 0. */
  index: number;
  /** The position counts from 1. */
  onPress: (item: Item, position: number) => void;
  addOrRemoveWishItem: (item: Item) => void;
  /** The item was put into the cart, or more of it. */
  onUpdateItemInCart?: (item: Item, index: number) => void;
  /** On the wish list goods that can't be had lead to similar ones. */
  isWishList?: boolean;
  isStretched?: boolean;
  algo?: string;
  rsId?: string;
  route?: ActiveRoute;
  isDarkMode?: boolean;
};

/** An item in a grid of recommendations. */
export const RecommendationCard = memo((props: RecommendationCardProps) => {
  const {item, index, isWishList, algo, rsId, route, onUpdateItemInCart} = props;
  const {id, name = ''} = item;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const styles = getStyles(isDarkMode);
  const status = useAppSelector(state => selectItemStatus(state, id));
  const sign = useAppSelector(selectCurrencyGrapheme);
  const isConnected = useAppSelector(isConnectedSelector);
  const {price, maxPrice} = getItemPrice(item, status);
  const isInStock = itemInStockSelector(status);

  return (
    <View style={styles.card}>
      <TouchableOpacity
        style={styles.link}
        activeOpacity={1}
        onPress={() => props.onPress(item, index + 1)}
        accessibilityRole="button"
        accessibilityLabel={name}
        testID={`recommendationItem-${index}`}
      >
        <ImageWithErrorHandler
          source={{uri: getItemPhoto(item)}}
          style={[styles.photo, props.isStretched && getStretchedStyle(isDarkMode)]}
          isRounded
        />
        <Price
          price={price}
          oldPrice={maxPrice}
          currencySign={sign}
          isHorizontal
          style={styles.price}
          isDarkMode={isDarkMode}
        />
        <FText style={styles.name} numberOfLines={2} testID="itemName">
          {name}
        </FText>
      </TouchableOpacity>
      {(!isWishList || isInStock || status.is_available_in_settlement) && (
        <Calculator
          item={item}
          hasButton
          buttonType="primaryS"
          stepperSize="S"
          testID="itemViewAddToCart"
          switchToAnalog={isWishList && !isInStock}
          onUpdateItemInCart={() => onUpdateItemInCart?.(item, index)}
          onChangeQty={(_item, qty, oldQty) => {
            if (oldQty && qty > oldQty) {
              onUpdateItemInCart?.(item, index);
            }
          }}
          position={index + 1}
          {...{route, isConnected, isDarkMode, algo, rsId}}
        />
      )}
      <WishButton
        itemID={id}
        onAction={() => props.addOrRemoveWishItem(item)}
        style={[styles.mark, styles.left]}
      />
      <CompareToggle
        item={item}
        categoryId={status.comparison_category_id}
        algo={algo}
        style={[styles.mark, styles.right]}
      />
    </View>
  );
});

const getStyles = themed(isDarkMode => ({
  card: {flex: 1},
  link: {flexGrow: 1},
  photo: {width: '100%', aspectRatio: 1},
  price: {marginVertical: 8},
  name: {
    ...Fonts.type.base14,
    marginBottom: 12,
    color: isDarkMode ? Colors.white : Colors.grey87,
  },
  mark: {position: 'absolute', top: 4},
  left: {left: 4},
  right: {right: 4},
}));
