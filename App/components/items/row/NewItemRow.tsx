import type {Item} from 'App/api/records/item';
import {AddToCart} from 'App/components/cart/AddToCart';
import {Checkmark} from 'App/components/icons/signs';
import {HIDDEN_BADGES} from 'App/components/items/badgeLabels';
import {CompareToggle} from 'App/components/items/CompareToggle';
import {CardHeart} from 'App/components/items/card/cardParts';
import {ItemGallery} from 'App/components/items/card/ItemGallery';
import {ItemPropertyLabels} from 'App/components/items/ItemPropertyLabels';
import {Markup, RetailFee} from 'App/components/items/Markup';
import {Price} from 'App/components/items/Price';
import {RatingAndComments} from 'App/components/items/RatingAndComments';
import {SplitInfoBar} from 'App/components/items/SplitInfoBar';
import {StockLine} from 'App/components/items/stockParts';
import {usePriceSign} from 'App/components/items/usePriceSign';
import {useWaitingList} from 'App/components/items/useWaitingList';
import {useWholesaleSheet} from 'App/components/items/useWholesaleSheet';
import {ModalModifiers} from 'App/components/items/variants/ModalModifiers';
import {WholesaleRow} from 'App/components/items/WholesaleRow';
import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {hasSeveralPictures} from 'App/helpers/item/photos';
import {getItemPrice} from 'App/helpers/item/prices';
import {getItemRating} from 'App/helpers/item/ratings';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectItemWeightAndVolumeMarkup} from 'App/store/catalog/delivery';
import {selectCartQty, selectItemStatus, selectStock} from 'App/store/itemStatus';
import {selectIsPrivatePerson} from 'App/store/user';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {ArticleNumber} from './ArticleNumber';
import {ItemRowFrame, type ItemRowProps, RowDescription, RowName} from './rowParts';
import {StockBar} from './StockBar';

/** Newer design of `ItemRow`. The server selects one of the two for all lists. */
export const NewItemRow = (props: ItemRowProps) => {
  const styles = useStyles();
  const {item, index, isStretched, onItemSelected} = props;
  const stock = useAppSelector(state => selectStock(state, item.id));
  const {average, reviewsCount} = getItemRating(item);
  const isInStock = stock === 'inStock';
  return (
    <ItemRowFrame
      {...props}
      photoColumn={
        <>
          <ItemGallery
            item={item}
            listType="row"
            isStretched={isStretched}
            isDimmed={!isInStock}
            // In this design, a single photo has no dots, even if the item also has a video.
            withDots={hasSeveralPictures({photos: item.photos})}
          />
          <ArticleNumber item={item} />
          {!!average && (
            <RatingAndComments
              averageRating={average}
              comment={reviewsCount ? `(${reviewsCount})` : undefined}
              isCard
              containerStyles={styles.rating}
            />
          )}
        </>
      }
    >
      <View style={styles.top}>
        <View style={styles.texts}>
          {isInStock ? <RowPrices item={item} /> : <StockLine stock={stock} />}
          <RowName item={item} index={index} />
          {isInStock && <ItemPropertyLabels item={item} hideTypes={HIDDEN_BADGES} />}
          <ModalModifiers
            item={item}
            isSmall
            onItemSelected={variantId => onItemSelected?.(variantId, item.id)}
          />
          <RowDescription item={item} maxLines={4} />
        </View>
        <View style={styles.icons}>
          <CardHeart item={item} isBesidePhoto isInRow />
          <CompareToggle item={item} isBesidePhoto />
        </View>
      </View>
      {isInStock ? (
        <View style={styles.purchase}>
          <AddToCart
            key={item.id}
            item={item}
            position={index + 1}
            isNewItemRow
            widthRules
            style={styles.cart}
            testID={`itemViewAddToCart-${item.sid}`}
          />
          <BulkMarkup item={item} />
          <RetailFee item={item} />
          <StockBar item={item} />
        </View>
      ) : (
        stock === 'soldOut' && <WaitingListButton item={item} />
      )}
    </ItemRowFrame>
  );
};

/** Retail and wholesale price of an item. The price that applies to the user comes first. */
const RowPrices = ({item}: {item: Item}) => {
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const isPrivatePerson = useAppSelector(selectIsPrivatePerson);
  const theme = useTheme();
  const styles = useStyles();
  const sign = usePriceSign(item.id);
  const {route} = usePressOrigin();
  const openWholesale = useWholesaleSheet(item.sid, () => route);
  const {price, maxPrice, discount, bonus, wholesale, isFixed} = getItemPrice(item, status);
  const isWholesaleFirst = !!wholesale && !isPrivatePerson;
  return (
    <>
      {isFixed && <FText style={styles.fixed}>Финальная цена</FText>}
      <Price
        price={isWholesaleFirst ? setDecimalPoint(wholesale, true) : price}
        oldPrice={isWholesaleFirst ? undefined : maxPrice}
        discount={discount}
        bonus={bonus}
        currencySign={sign}
        isHorizontal
        withGradient={isWholesaleFirst}
        onPressWholesale={openWholesale}
        onPressBonus={() => getInstance()?.push('BonusInfo')}
        priceStyle={[styles.price, isWholesaleFirst && {color: theme.positive}]}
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

/** Surcharge for weight and volume. Shown once the item is in the cart. */
const BulkMarkup = ({item}: {item: Item}) => {
  const {listId} = usePressOrigin();
  const markup = useAppSelector(state =>
    selectCartQty(state, item.id) ? selectItemWeightAndVolumeMarkup(state, item.id, listId) : 0,
  );
  return <Markup markup={markup} isNewItemRow />;
};

const WaitingListButton = ({item}: {item: Item}) => {
  const {isWaiting, toggle} = useWaitingList(item);
  const theme = useTheme();
  const styles = useStyles();
  return (
    <Button
      type="secondaryS"
      title={isWaiting ? 'В листе ожидания' : 'В лист ожидания'}
      {...(isWaiting && {
        Icon: Checkmark,
        shouldShowIcon: true,
        iconProps: {width: 16, color: theme.text},
      })}
      onPress={toggle}
      style={styles.waiting}
      textStyle={styles.waitingTitle}
    />
  );
};

const useStyles = themed(theme => ({
  top: {flexDirection: 'row', columnGap: 8},
  texts: {flex: 1, minWidth: 0, rowGap: 6},
  icons: {width: 24, rowGap: 16},
  price: Fonts.type.extraBold16,
  rating: {marginTop: 4, marginBottom: 0},
  purchase: {marginTop: 12, rowGap: 6},
  cart: {width: '100%'},
  // Not a fixed width, because the check mark and the title are wider in some fonts.
  waiting: {alignSelf: 'flex-start', minWidth: 161, marginTop: 12},
  waitingTitle: {...Fonts.type.bold14, paddingHorizontal: 8},
  fixed: {...Fonts.type.base12, color: theme.textMuted},
}));
