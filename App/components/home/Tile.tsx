import type {Item} from 'App/api/records/item';
import {AddToCart} from 'App/components/cart/AddToCart';
import {hasBadges} from 'App/components/items/badgeLabels';
import {
  CardBadges,
  CardHeart,
  CardName,
  CardPrices,
  CardRating,
} from 'App/components/items/card/cardParts';
import {ItemCard} from 'App/components/items/card/ItemCard';
import {useOpenItem} from 'App/components/items/card/useOpenItem';
import {ImageSwiper} from 'App/components/items/gallery/ImageSwiper';
import {getItemPhotoUrl} from 'App/helpers/item/photos';
import {StyleSheet, View} from 'react-native';

type TileProps = {
  item: Item;
  /** Position in the grid, starting at 0. */
  index: number;
  testID: string;
  isStretched?: boolean;
  /** Reserves a line for badges. Set if any tile in the same row has badges. */
  withBadges?: boolean;
};

export const Tile = ({
  item,
  index,
  testID,
  isStretched,
  withBadges = hasBadges(item),
}: TileProps) => {
  const openItem = useOpenItem();
  return (
    <ItemCard
      item={item}
      label={item.name}
      onPress={() => openItem(item, index + 1)}
      marks={<CardHeart item={item} />}
      controls={
        <AddToCart
          item={item}
          position={index + 1}
          isCard
          style={styles.cart}
          testID={`itemViewAddToCart-${testID}`}
        />
      }
      testID={`tilesItem-${testID}`}
    >
      <ImageSwiper
        photos={item.photos}
        img={getItemPhotoUrl(item)}
        itemId={item.id}
        listType="mainScreen"
        isStretched={isStretched}
        isRounded
        isLooped
        withoutPreview
        withLoading
        shouldHideBullets
        testID={`tileImage-${testID}`}
      />
      {withBadges && <CardBadges item={item} />}
      <CardPrices item={item} testID={`tilePrice-${testID}`} />
      <CardName item={item} testID={`tileName-${testID}`} />
      <CardRating item={item} />
      {/* Empty view. Automated tests read the item's id from its `testID`. */}
      <View testID={`tilesItemId-${testID}-${item.id}`} />
    </ItemCard>
  );
};

const styles = StyleSheet.create({cart: {width: '100%'}});
