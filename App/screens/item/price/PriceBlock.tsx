import type {ItemPrices, ItemStatus, ServerItem} from 'App/api/records/item';
import {InfoCircle} from 'App/components/icons';
import {Price} from 'App/components/items/Price';
import {SplitInfoBar} from 'App/components/items/SplitInfoBar';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getItemPrice, getNamedPrices} from 'App/helpers/item/prices';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {itemInStockSelector, selectItemStatus} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {RetailFeeLines} from './RetailFeeLines';
import {UnitPrice} from './UnitPrice';
import {Wholesale} from './Wholesale';

type PriceBlockProps = {
  item: ServerItem;
  /** Sign of the currency that the item's prices are in. */
  currencySign: string;
};

/**
 * Returns the text after the price, for example "₽". Until the item's status is loaded, the price
 * isn't converted to one piece or one kilogram, so add its unit.
 */
const getPriceSign = (currencySign: string, status: ItemStatus, {unit}: ItemPrices) => {
  if (status.is_weighted_goods) {
    return Constants.weightedItemParams.value(currencySign);
  }
  return status.id || !unit || /^шт/.test(unit) ? currencySign : `${currencySign} / ${unit}`;
};

type PriceLabelProps = {isPersonal: boolean; isReduced: boolean};

/** Label above a personal or a final price. If the price is final, a press explains that. */
const PriceLabel = ({isPersonal, isReduced}: PriceLabelProps) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const explainFinalPrice = () =>
    dispatch(
      stuffActions.showSwipeModal('Text', {
        titleModal: 'Финальная цена',
        text: 'К цене не применяются дополнительные скидки, промокоды и бонусы',
      }),
    );
  return (
    <TouchableOpacity
      style={styles.line}
      onPress={explainFinalPrice}
      disabled={isPersonal}
      accessibilityRole={isPersonal ? undefined : 'button'}
      testID="finalPriceBlock"
    >
      <FText style={[styles.label, isReduced && styles.reduced]}>
        {isPersonal ? 'Персональная цена' : 'Финальная цена'}
      </FText>
      {!isPersonal && <InfoCircle isSmall color={isDarkMode ? Colors.grey38 : Colors.grey24} />}
    </TouchableOpacity>
  );
};

export const PriceBlock = ({item, currencySign}: PriceBlockProps) => {
  const styles = useStyles();
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const {price, maxPrice, discount, wholesale, retailPriceUnit, isFixed} = getItemPrice(
    item,
    status,
  );
  const isInStock = itemInStockSelector(status);
  // `retailPrice` is for a whole set, so compare it with the price of a set.
  const ownPrice = status.is_price_unit ? getItemPrice(item).price : price;
  // If the retail price is higher, the user has a personal price.
  const isPersonal = (status.retailPrice ?? 0) > (ownPrice ?? 0);

  const prices = getNamedPrices(item) ?? {};
  const priceSign = getPriceSign(currencySign, status, prices);

  return (
    <View style={[styles.block, ApplicationStyles.layoutPadding]}>
      {(isFixed || isPersonal) && <PriceLabel isPersonal={isPersonal} isReduced={!!discount} />}
      {price != null && (
        <Price
          price={price}
          oldPrice={discount ? maxPrice : undefined}
          discount={discount}
          currencySign={priceSign}
          isHorizontal
          withoutSpace
          style={styles.price}
          priceStyle={[styles.amount, !!discount && styles.reduced, !isInStock && styles.gone]}
          testID="itemViewPriceBlock"
        />
      )}
      <UnitPrice
        // Don't repeat the main price.
        price={prices.ref === prices.main ? undefined : prices.ref}
        unit={prices.refUnit}
        currencySign={currencySign}
        style={[styles.unit, !!discount && styles.reduced, !isInStock && styles.gone]}
        testID="itemViewUnitPrice"
      />
      <Wholesale
        item={item}
        price={wholesale}
        sign={priceSign}
        currencySign={currencySign}
        isInStock={isInStock}
      />
      {isPersonal && (
        <>
          <FText style={styles.retail}>
            {`${setDecimalPoint(status.retailPrice)}${currencySign} / розничная`}
          </FText>
          <UnitPrice price={retailPriceUnit} unit={prices.refUnit} currencySign={currencySign} />
        </>
      )}
      {isInStock && <RetailFeeLines item={item} />}
      <SplitInfoBar style={styles.partner} />
    </View>
  );
};

const useStyles = themed(theme => ({
  block: {marginBottom: 16},
  line: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  label: {...Fonts.type.base12, color: theme.text},
  price: {flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8},
  amount: {...Fonts.type.extraBold32, color: theme.text},
  unit: {color: theme.text},
  reduced: {color: theme.isDarkMode ? Colors.lightGreen : Colors.teal},
  gone: {color: theme.textMuted},
  retail: {...Fonts.type.base14, marginTop: 8, color: theme.text},
  partner: {marginTop: 12},
}));
