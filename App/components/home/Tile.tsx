import type {Item} from 'App/api/records/item';
import {AddToCart} from 'App/components/cart/AddToCart';
import {ImageSwiper} from 'App/components/items/gallery/ImageSwiper';
import {ItemCardPrices} from 'App/components/items/ItemCardPrices';
import {ItemPropertyLabels} from 'App/components/items/ItemPropertyLabels';
import {RatingAndComments} from 'App/components/items/RatingAndComments';
import {FText} from 'App/components/ui/FText';
import {DescriptionFadeOut} from 'App/components/ui/text/DescriptionFadeOut';
import {WishButton} from 'App/components/wish/WishButton';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getItemPrice} from 'App/helpers/item/prices';
import type {ActiveRoute} from 'App/helpers/navigationState';
import {selectItemStatus} from 'App/store/itemStatus';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {memo} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';

type TileProps = {
  item: Item;
  /** Its place in the grid, from 0. */
  index: number;
  testID: string;
  route?: ActiveRoute;
  algo?: string;
  isStretched?: boolean;
  isDarkMode: boolean;
  isConnected: boolean;
  /** The position counts from 1. */
  onPress: (position: number, itemId: number, itemSid?: number) => void;
  onWishPress: (item: Item) => void;
};

/** Less is not worth boasting of. */
const GOOD_RATING = 4;

/** Apart from the rest of the tile, which stays as it is when the item's status comes. */
const Prices = ({item, testID}: Pick<TileProps, 'item' | 'testID'>) => (
  <ItemCardPrices
    itemPrices={getItemPrice(
      item,
      useAppSelector(state => selectItemStatus(state, item.id)),
    )}
    sid={item.sid}
    isRecommendation
    style={fixed.prices}
    testID={testID}
  />
);

/** An item of a block on the home page. */
export const Tile = memo((props: TileProps) => {
  const {item, index, testID, route, algo, isConnected, isDarkMode} = props;
  const {id, sid, name = '', photos, image, imageSrc, averageRating = 0, commentsCount} = item;
  const styles = getStyles(isDarkMode);

  // The heart and the cart's button stand beside the link: inside, a screen reader couldn't reach them.
  return (
    <View style={styles.tile}>
      <TouchableOpacity
        style={styles.link}
        activeOpacity={1}
        onPress={() => props.onPress(index + 1, id, sid)}
        accessibilityRole="link"
        accessibilityLabel={name}
        testID={`tilesItem-${testID}`}
      >
        <ImageSwiper
          photos={photos}
          img={image || imageSrc}
          itemId={id}
          listType="mainScreen"
          isStretched={props.isStretched}
          isRounded
          isLooped
          withoutPreview
          withLoading
          shouldHideBullets
          isDarkMode={isDarkMode}
          testID={`tileImage-${testID}`}
        />
        {!!item.badges && <ItemPropertyLabels item={item} style={styles.badges} />}
        <Prices item={item} testID={`tilePrice-${testID}`} />
        <View style={styles.nameBox}>
          <FText
            style={styles.name}
            numberOfLines={2}
            ellipsizeMode={deviceConfig.isIOS ? 'clip' : 'tail'}
            testID={`tileName-${testID}`}
          >
            {name}
          </FText>
          <DescriptionFadeOut isDarkMode={isDarkMode} />
        </View>
        {averageRating >= GOOD_RATING && !!commentsCount && (
          <RatingAndComments
            averageRating={averageRating}
            commentsCount={commentsCount}
            containerStyles={styles.rating}
          />
        )}
        <View style={styles.spacer} testID={`tilesItemId-${testID}-${id}`} />
      </TouchableOpacity>
      <WishButton itemID={id} onAction={() => props.onWishPress(item)} style={styles.wish} />
      <AddToCart
        item={item}
        position={index + 1}
        isCard
        style={styles.cart}
        testID={`itemViewAddToCart-${testID}`}
        {...{route, algo, isConnected, isDarkMode}}
      />
    </View>
  );
});

const getStyles = themed(isDarkMode => ({
  tile: {flex: 1},
  link: {flex: 1},
  wish: {position: 'absolute', top: 8, left: 8},
  badges: {marginTop: 8, height: 20},
  nameBox: {height: 40, marginTop: 4},
  name: {...Fonts.type.base14, color: isDarkMode ? Colors.white : Colors.grey87},
  rating: {marginTop: 8, marginBottom: 0},
  spacer: {flex: 1, minHeight: 12},
  cart: {width: '100%'},
}));

const fixed = StyleSheet.create({prices: {marginTop: 8}});
