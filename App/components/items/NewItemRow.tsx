import type {Item} from 'App/api/records/item';
import {AddToCart} from 'App/components/cart/AddToCart';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getItemPrice} from 'App/helpers/item/prices';
import {selectItemStatus, selectStock} from 'App/store/itemStatus';
import {selectIsPrivatePerson} from 'App/store/user';
import {StyleSheet, View} from 'react-native';
import {HIDDEN_BADGES} from './badgeLabels';
import {CompareToggle} from './CompareToggle';
import {CardHeart} from './card/cardParts';
import {ItemGallery} from './card/ItemGallery';
import {ItemBlur} from './ItemBlur';
import {ItemPropertyLabels} from './ItemPropertyLabels';
import {Price} from './Price';
import {ItemRowFrame, type ItemRowProps, RetailFee, RowDescription, RowName} from './row/rowParts';
import {SplitInfoBar} from './SplitInfoBar';
import {StockLine} from './stockParts';
import {usePriceSign} from './usePriceSign';
import {useRestriction} from './useRestriction';
import {useWholesaleSheet} from './useWholesaleSheet';
import {WholesaleRow} from './WholesaleRow';

/** An item of a list whose items stand one below the other. */
export const NewItemRow = (props: ItemRowProps) => {
  const restriction = useRestriction(props.item);
  return restriction ? (
    <ItemBlur item={props.item} restriction={restriction} isStretched={props.isStretched} />
  ) : (
    <Row {...props} />
  );
};

const Row = (props: ItemRowProps) => {
  const {item, index, isStretched} = props;
  const stock = useAppSelector(state => selectStock(state, item.id));
  const isInStock = stock === 'inStock';
  return (
    <ItemRowFrame
      {...props}
      photoColumn={
        <ItemGallery item={item} listType="row" isStretched={isStretched} isDimmed={!isInStock} />
      }
    >
      <View style={styles.top}>
        <View style={styles.texts}>
          {isInStock ? <RowPrices item={item} /> : <StockLine stock={stock} />}
          <RowName item={item} index={index} />
          {isInStock && <ItemPropertyLabels item={item} hideTypes={HIDDEN_BADGES} />}
          <RowDescription item={item} />
        </View>
        <View style={styles.icons}>
          <CardHeart item={item} style={styles.icon} />
          <CompareToggle item={item} />
        </View>
      </View>
      {isInStock && (
        <AddToCart
          item={item}
          position={index + 1}
          isNewItemRow
          widthRules
          style={styles.cart}
          testID={`itemViewAddToCart-${item.sid}`}
        />
      )}
      {isInStock && <RetailFee item={item} />}
    </ItemRowFrame>
  );
};

const RowPrices = ({item}: {item: Item}) => {
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const sign = usePriceSign(item.id);
  const isPrivatePerson = useAppSelector(selectIsPrivatePerson);
  const openWholesale = useWholesaleSheet(item.sid);
  const {price, maxPrice, discount, bonus, wholesale} = getItemPrice(item, status);
  const isWholesaleFirst = !!wholesale && !isPrivatePerson;
  return (
    <>
      <Price
        price={isWholesaleFirst ? wholesale : price}
        oldPrice={isWholesaleFirst ? undefined : maxPrice}
        discount={discount}
        bonus={bonus}
        currencySign={sign}
        isHorizontal
        withGradient={isWholesaleFirst}
        onPressWholesale={openWholesale}
        priceTestID="itemPrice"
        oldPriceTestID="oldItemPrice"
      />
      <WholesaleRow
        item={item}
        postfix={sign}
        isCard
        isNewItemRow
        withMainPrice={isWholesaleFirst}
      />
      <SplitInfoBar />
    </>
  );
};

const styles = StyleSheet.create({
  top: {flexDirection: 'row', columnGap: 8},
  texts: {flex: 1, minWidth: 0, rowGap: 6},
  icons: {width: 24, rowGap: 16},
  icon: {width: 24},
  cart: {marginTop: 12},
});
