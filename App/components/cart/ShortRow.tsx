/*
 * Lays out one compact item row: the photo on the left, then the name, the costs and either a
 * quantity control or a stock message. The stock value from the store decides between the last
 * two, so an item that isn't in stock can't be added from here. Gifts take the same path with a
 * fixed stock value and without costs. The row changes nothing itself: it passes
 * `onUpdateItemInCart` and the flags on to the calculator.
 */
import {Markup, RetailFee} from 'App/components/items/Markup';
import {Price} from 'App/components/items/Price';
import {ItemsLeftColumn} from 'App/components/items/row/ItemsLeftColumn';
import {ItemRowFrame, RowName} from 'App/components/items/row/rowParts';
import {StockLine} from 'App/components/items/stockParts';
import {usePriceSign} from 'App/components/items/usePriceSign';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getItemPrice} from 'App/helpers/item/prices';
import {selectItemWeightAndVolumeMarkup} from 'App/store/catalog/delivery';
import {selectIsGiftChanging} from 'App/store/gift';
import {selectItemStatus, selectStock} from 'App/store/itemStatus';
import {StyleSheet, View} from 'react-native';
import {Calculator, type CalculatorProps} from './Calculator';
import type {CartButtonItem} from './useCartButton';

type ShortRowProps = Pick<CalculatorProps, 'onUpdateItemInCart'> & {
  item: CartButtonItem;
  /**
   * Zero-based. The calculator gets `index + 1`, so the first row has position 1.
   */
  index: number;
  /**
   * The item is a gift: it has no price, is always in stock, and its button calls
   * `onUpdateItemInCart` instead of changing the cart.
   */
  isGift?: boolean;
  /** Disables the button, for example if the user can't choose more gifts. */
  disabled?: boolean;
};

export const ShortRow = (props: ShortRowProps) => {
  const {item, index, isGift} = props;
  // For a gift the selector returns a constant, so changes of the item's stock in the store don't
  // affect the row.
  const stock = useAppSelector(state => (isGift ? 'inStock' : selectStock(state, item.id)));
  // Looked up by `sid`, unlike the other selectors here, which use `id`. For ordinary items the
  // result is false, so their button shows no loading because of a gift.
  const isChanging = useAppSelector(state => !!isGift && selectIsGiftChanging(state, item.sid));
  const isInStock = stock === 'inStock';
  return (
    <ItemRowFrame
      item={item}
      index={index}
      photoColumn={<ItemsLeftColumn item={item} isInStock={isInStock} />}
    >
      <View style={styles.texts}>
        <RowName item={item} index={index} />
        {!isGift && <Costs item={item} />}
        {isInStock ? (
          <Calculator
            key={item.id}
            item={item}
            position={index + 1}
            hasButton
            buttonType="primaryS"
            isGift={isGift}
            isLoading={isChanging}
            disabled={props.disabled}
            onUpdateItemInCart={props.onUpdateItemInCart}
            style={styles.cart}
            testID={`itemViewAddToCart-${item.sid}`}
          />
        ) : (
          <StockLine stock={stock} />
        )}
      </View>
    </ItemRowFrame>
  );
};

/**
 * A separate component, because hooks can't be called conditionally: a gift row doesn't render it
 * and so doesn't subscribe to the status, the markup or the currency sign.
 */
const Costs = ({item}: {item: CartButtonItem}) => {
  const {listId} = usePressOrigin();
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const markup = useAppSelector(state => selectItemWeightAndVolumeMarkup(state, item.id, listId));
  const sign = usePriceSign(item.id);
  return (
    <>
      <Price
        price={getItemPrice(item, status).price}
        currencySign={sign}
        isHorizontal
        priceTestID="itemPrice"
      />
      <RetailFee item={item} />
      <Markup markup={markup} />
    </>
  );
};

const styles = StyleSheet.create({
  texts: {rowGap: 6},
  cart: {width: 161, maxWidth: '100%', marginTop: 6},
});
