import {AddToCart} from 'App/components/cart/AddToCart';
import {Markup, RetailFee} from 'App/components/items/Markup';
import {MoreButton} from 'App/components/items/MoreButton';
import {Price} from 'App/components/items/Price';
import {RatingAndComments} from 'App/components/items/RatingAndComments';
import {SplitInfoBar} from 'App/components/items/SplitInfoBar';
import {StockLine} from 'App/components/items/stockParts';
import {usePriceSign} from 'App/components/items/usePriceSign';
import {ModalModifiers} from 'App/components/items/variants/ModalModifiers';
import {WholesaleRow} from 'App/components/items/WholesaleRow';
import {FText} from 'App/components/ui/text/FText';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getItemPrice} from 'App/helpers/item/prices';
import {getItemRating} from 'App/helpers/item/ratings';
import {selectItemWeightAndVolumeMarkup} from 'App/store/catalog/delivery';
import {selectItemStatus, selectStock} from 'App/store/itemStatus';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {ItemsLeftColumn} from './ItemsLeftColumn';
import {ItemRowFrame, type ItemRowProps, RowDescription, RowName} from './rowParts';

/** Item in a list with one item per row. The server selects this design or `NewItemRow`. */
export const ItemRow = (
  props: ItemRowProps & {
    isSinglePhoto?: boolean;
  },
) => {
  const {item, index, isStretched, onItemSelected, onShowModalActions} = props;
  const {listId} = usePressOrigin();
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const stock = useAppSelector(state => selectStock(state, item.id));
  const markup = useAppSelector(state => selectItemWeightAndVolumeMarkup(state, item.id, listId));
  const sign = usePriceSign(item.id);
  const styles = useStyles();
  const {price, maxPrice} = getItemPrice(item, status);
  const {average, reviewsCount} = getItemRating(item);
  const isInStock = stock === 'inStock';
  return (
    <ItemRowFrame
      {...props}
      photoColumn={
        <ItemsLeftColumn
          item={item}
          isInStock={isInStock}
          isSinglePhoto={props.isSinglePhoto}
          isStretched={isStretched}
          showWish
        />
      }
    >
      <View style={styles.texts}>
        <View style={styles.top}>
          <Price
            price={price}
            oldPrice={maxPrice}
            currencySign={sign}
            isHorizontal
            style={styles.price}
            priceStyle={Fonts.type.extraBold16}
            priceTestID="itemPrice"
            oldPriceTestID="oldItemPrice"
          />
          {onShowModalActions && <MoreButton onPress={() => onShowModalActions(item)} />}
        </View>
        <WholesaleRow item={item} postfix={sign} />
        <SplitInfoBar />
        <RowName item={item} index={index} />
        <RetailFee item={item} />
        {!!reviewsCount && (
          <RatingAndComments
            averageRating={average}
            commentsCount={reviewsCount}
            containerStyles={styles.rating}
          />
        )}
        <RowDescription item={item} />
        <Markup markup={markup} />
        <FText style={styles.article} testID={`sid-${item.sid}`}>
          {`Артикул: ${item.sid}`}
        </FText>
        <ModalModifiers
          item={item}
          title={item.modifier?.title ?? item.modifier?.name}
          onItemSelected={variantId => onItemSelected?.(variantId, item.id)}
        />
        {isInStock ? (
          <AddToCart
            key={item.id}
            item={item}
            position={index + 1}
            widthRules
            style={styles.cart}
            buttonStyle={styles.button}
            testID={`itemViewAddToCart-${item.sid}`}
          />
        ) : (
          <StockLine stock={stock} />
        )}
      </View>
    </ItemRowFrame>
  );
};

const useStyles = themed(theme => ({
  texts: {rowGap: 6},
  top: {flexDirection: 'row', justifyContent: 'space-between'},
  price: {flexShrink: 1},
  rating: {marginBottom: 0},
  article: {...Fonts.type.base12, color: theme.textMuted},
  cart: {width: '100%', marginTop: 6},
  button: {width: 150},
}));
