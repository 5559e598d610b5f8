import type {CartItem} from 'App/api/records/cart';
import {ArrowTickRight, InfoCircle} from 'App/components/icons';
import {Markup} from 'App/components/items/Markup';
import {Price} from 'App/components/items/Price';
import {RatingAndComments} from 'App/components/items/RatingAndComments';
import {useWholesaleSheet} from 'App/components/items/useWholesaleSheet';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getCalculatorInputQty} from 'App/helpers/item/calculator';
import {getItemPrice, toPricePerUnit} from 'App/helpers/item/prices';
import {getItemRating} from 'App/helpers/item/ratings';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {replaceInTemplate} from 'App/helpers/text/templates';
import {selectItemDelivery, selectItemWeightAndVolumeMarkup} from 'App/store/catalog/delivery';
import {selectCartQty, selectItemStatus} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {selectCurrencyGrapheme} from 'App/store/user';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {Calculator} from './Calculator';
import {LinkButton, RemoveButton, RowHeart} from './rowButtons';
import {useCartItemActions} from './useCartItemActions';

export type CartRowType = 'few' | 'restrict';

type CartRowProps = {
  item: CartItem;
  /**
   * Problem that the row shows instead of its controls: `few` for too little stock, `restrict` for
   * items with a restriction. Only set in notices, which list the items with such a problem.
   */
  type?: CartRowType;
};

/** Details beside the photos of an item in the cart. */
export const CartRow = ({item, type}: CartRowProps) => {
  const {listId} = usePressOrigin();
  const sign = useAppSelector(selectCurrencyGrapheme) ?? '';
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const markup = useAppSelector(state => selectItemWeightAndVolumeMarkup(state, item.id, listId));
  const styles = useStyles();
  const isInNotice = !!type;
  const {prices} = item;
  // If there is a discount, the server sends an object, otherwise a number or an empty value.
  const hasDiscount = typeof item.discount !== 'number' && !isEmpty(item.discount);
  const sum = prices?.sum || item.price || getItemPrice(item, status).price;
  return (
    <View style={styles.body}>
      <View style={styles.facts}>
        <RatingAndComments
          averageRating={getItemRating(item).average}
          comment={`Арт. ${item.sid}`}
          containerStyles={styles.rating}
        />
        {!isInNotice && <WholesaleLink item={item} />}
      </View>
      <DeliveryDate itemId={item.id} isInNotice={isInNotice} />
      {hasDiscount && !!prices?.discount && (
        <FText style={styles.discount} testID="cartItemDiscount">
          {`Скидка ${setDecimalPoint(prices.discount)}${sign}`}
        </FText>
      )}
      {!!Number(sum) && <Price price={sum} currencySign={sign} priceTestID="cartItemPrice" />}
      <PackingFee item={item} />
      <Markup markup={markup} />
      {type && <NoticeReason item={item} type={type} />}
      {!isInNotice && item.has_accessory_items && <AccessoriesLink item={item} />}
      {!isInNotice && <Controls item={item} />}
    </View>
  );
};

/**
 * Delivery date of an item in the cart. While the date is loading or stale, an invisible line
 * reserves its space, so that the rows don't move. Notices reserve no space for a loading date.
 */
const DeliveryDate = ({itemId, isInNotice}: {itemId: number; isInNotice: boolean}) => {
  const delivery = useAppSelector(state => selectItemDelivery(state, itemId));
  const styles = useStyles();
  const placeholder = isInNotice ? '' : '\u00A0';
  const date = delivery ? delivery.deliveryDateInfo : placeholder;
  const isVisible = !!delivery && !delivery.isStale;
  return (
    !!date && (
      <FText
        style={[styles.text, !isVisible && styles.unseen]}
        aria-hidden={!isVisible}
        testID="cartItemDeliveryDate"
      >
        {date}
      </FText>
    )
  );
};

const AccessoriesLink = ({item}: {item: CartItem}) => {
  const styles = useStyles();
  const {showAccessories} = useCartItemActions(item);
  return (
    <TouchableOpacity
      onPress={showAccessories}
      style={styles.accessories}
      accessibilityRole="button"
      accessibilityLabel="С этим товаром берут"
      testID="cartPackage"
    >
      <FText style={styles.text}>С этим товаром берут </FText>
      <ArrowTickRight width={5} height={10} color={styles.link.color} />
    </TouchableOpacity>
  );
};

const isEmpty = (value: unknown) =>
  !value || (typeof value === 'object' && Object.keys(value).length === 0);

const WholesaleLink = ({item}: {item: CartItem}) => {
  const styles = useStyles();
  const {route} = usePressOrigin();
  const openWholesale = useWholesaleSheet(item.sid, () => route);
  return (
    !!item.wholesale?.name && (
      <TouchableOpacity
        onPress={openWholesale}
        style={styles.accessories}
        // The touch area is smaller at the top and left, where the item's name and number are.
        hitSlop={{...Metrics.hitSlopSize, top: 8, left: 16}}
        accessibilityRole="button"
        accessibilityLabel="Информация об оптовой цене"
        testID="wholesalePriceBlock"
      >
        <FText style={styles.text} testID="wholesalePrice">
          {item.wholesale.name}
        </FText>
        <InfoCircle isSmall color={Colors.grey38} />
      </TouchableOpacity>
    )
  );
};

/** Fee for ordering fewer pieces than the usual pack. */
const PackingFee = ({item}: {item: CartItem}) => {
  const dispatch = useAppDispatch();
  const sign = useAppSelector(selectCurrencyGrapheme) ?? '';
  const fee = useAppSelector(state => selectItemStatus(state, item.id).retail_fee_markup);
  const styles = useStyles();
  if (!fee?.cost) {
    return null;
  }
  const explain = () => {
    const values = {...fee, cost: `${setDecimalPoint(fee.cost)}${sign}`};
    const {title, description} = fee.templates ?? {};
    const text = [title, description]
      .map(template => replaceInTemplate(template, values))
      .filter(Boolean)
      .join('\n');
    dispatch(stuffActions.showToastMessage({toastType: Constants.toastType.info, text}));
  };
  return (
    <View style={styles.accessories}>
      <FText style={styles.text} testID="cartItemMarkup">
        {`+ ${setDecimalPoint(fee.cost)}${sign} за комплектацию`}
      </FText>
      <TouchableOpacity
        onPress={explain}
        hitSlop={Metrics.hitSlopSize}
        accessibilityRole="button"
        accessibilityLabel="Информация о наценке"
      >
        <InfoCircle isSmall color={Colors.grey38} />
      </TouchableOpacity>
    </View>
  );
};

const NoticeReason = ({item, type}: Required<CartRowProps>) => {
  const qty = useAppSelector(state => selectCartQty(state, item.id));
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const styles = useStyles();
  const {showAnalogues} = useCartItemActions(item);
  const formatCount = (quantity: number | string) =>
    getCalculatorInputQty(quantity, status).replace('.', ',');
  if (type === 'restrict') {
    const {restrictions = {}} = item;
    return (
      <>
        <FText style={styles.text}>
          {`В корзине: ${formatCount(qty)} ${status.plural_name_format ?? ''}`.trimEnd()}
        </FText>
        <FText style={styles.restriction}>
          {restrictions.temperature_restriction_text || restrictions.settlement_restriction_text}
        </FText>
      </>
    );
  }
  return (
    <>
      {qty > 0 && (
        <FText style={styles.text}>{`Вы добавляли в корзину: ${formatCount(qty)}`}</FText>
      )}
      {status.balance !== undefined && (
        <FText style={styles.text}>{`Остаток на складе: ${formatCount(status.balance)}`}</FText>
      )}
      <LinkButton title="Смотреть аналоги" onPress={showAnalogues} />
    </>
  );
};

/** Price per unit, and buttons for the favourites, the removal and the quantity. */
const Controls = ({item}: {item: CartItem}) => {
  const sign = useAppSelector(selectCurrencyGrapheme) ?? '';
  const qty = useAppSelector(state => selectCartQty(state, item.id));
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const styles = useStyles();
  const {toggleWish, askToRemove} = useCartItemActions(item);
  return (
    <>
      {!!item.prices?.price && (
        // Reserve the space even for a single piece, which has no unit price. Otherwise, the
        // stepper would move under the user's finger when they add a second piece.
        <View style={styles.unit}>
          {qty > 1 && (
            <Price
              price={toPricePerUnit(item.prices.price, status)}
              oldPrice={toPricePerUnit(item.prices.oldPrice, status)}
              currencySign={`${sign} / ${status.is_weighted_goods ? 'кг' : 'шт.'}`}
              isHorizontal
              priceStyle={styles.unitPrice}
            />
          )}
        </View>
      )}
      <View style={styles.controls}>
        <RowHeart item={item} onAction={toggleWish} />
        <RemoveButton onPress={askToRemove} />
        <Calculator key={item.id} item={item} style={styles.calculator} />
      </View>
    </>
  );
};

const useStyles = themed(theme => ({
  body: {rowGap: 6},
  facts: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 6},
  rating: {marginBottom: 0},
  text: {...Fonts.type.base12, color: theme.textSecondary},
  unseen: {opacity: 0},
  discount: {...Fonts.type.bold12, color: theme.positive},
  restriction: {
    ...Fonts.type.base12,
    color: theme.isDarkMode ? Colors.progressBarOrange : Colors.darkRed,
  },
  link: {color: theme.accent},
  accessories: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  unit: {minHeight: 20},
  unitPrice: {...Fonts.type.base12, lineHeight: 20, color: theme.text},
  controls: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: 20,
  },
  calculator: {width: 130},
}));
