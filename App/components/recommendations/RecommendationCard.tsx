import type {Item} from 'App/api/records/item';
import {Calculator} from 'App/components/cart/Calculator';
import {CompareToggle} from 'App/components/items/CompareToggle';
import {CardHeart, CardName} from 'App/components/items/card/cardParts';
import {cornerStyles, ItemCard} from 'App/components/items/card/ItemCard';
import {ItemPhoto} from 'App/components/items/card/ItemPhoto';
import {useOpenItem} from 'App/components/items/card/useOpenItem';
import {Price} from 'App/components/items/Price';
import {usePriceSign} from 'App/components/items/usePriceSign';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getItemPrice} from 'App/helpers/item/prices';
import {itemInStockSelector, selectItemStatus} from 'App/store/itemStatus';
import {StyleSheet} from 'react-native';

export type RecommendationCardProps = {
  item: Item;
  /** Position in the grid, starting at 0. */
  index: number;
  /** Called if the user adds the item to the cart or types a larger quantity. */
  onUpdateItemInCart?: (item: Item, index: number) => void;
  /** On the favourites page, the button of a sold-out item leads to similar items. */
  isWishList?: boolean;
  isStretched?: boolean;
  /** Category that the item's page reports to analytics. */
  categoryId?: number;
};

export const RecommendationCard = (props: RecommendationCardProps) => {
  const {item, index, isWishList, onUpdateItemInCart} = props;
  const openItem = useOpenItem(props.categoryId);
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const sign = usePriceSign(item.id);
  const {price, maxPrice} = getItemPrice(item, status);
  const isInStock = itemInStockSelector(status);
  // A favourite that isn't sold in the user's city has no button.
  const hasButton = !isWishList || isInStock || status.is_available_in_settlement;
  const reportAdded = () => onUpdateItemInCart?.(item, index);

  return (
    <ItemCard
      item={item}
      label={item.name}
      onPress={() => openItem(item, index + 1, item.algo)}
      marks={
        <>
          <CardHeart item={item} />
          <CompareToggle item={item} style={cornerStyles.right} />
        </>
      }
      controls={
        hasButton && (
          <Calculator
            item={item}
            hasButton
            buttonType="primaryS"
            stepperSize="S"
            testID="itemViewAddToCart"
            switchToAnalog={isWishList && !isInStock}
            onUpdateItemInCart={reportAdded}
            onChangeQty={(_item, qty, oldQty) => {
              // `oldQty` is only set if the user has typed the new quantity. `onUpdateItemInCart`
              // above reports the first quantity.
              if (oldQty && qty > oldQty) {
                reportAdded();
              }
            }}
            position={index + 1}
          />
        )
      }
      testID={`recommendationItem-${index}`}
    >
      <ItemPhoto item={item} isStretched={props.isStretched} />
      <Price
        price={price}
        oldPrice={maxPrice}
        currencySign={sign}
        isHorizontal
        style={styles.price}
      />
      <CardName item={item} testID="itemName" />
    </ItemCard>
  );
};

const styles = StyleSheet.create({price: {marginTop: 8, marginBottom: 4}});
