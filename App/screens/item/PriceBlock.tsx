import type {Item} from 'App/api/records/item';
import {InfoCircle} from 'App/components/icons';
import {Price} from 'App/components/items/Price';
import {SplitInfoBar} from 'App/components/items/SplitInfoBar';
import {WholesaleRow} from 'App/components/items/WholesaleRow';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getItemPrice} from 'App/helpers/item/prices';
import {formatNumber, setDecimalPoint} from 'App/helpers/text/numbers';
import {itemInStockSelector, selectItemStatus} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {RetailFeeLines} from './RetailFeeLines';

type PriceBlockProps = {
  item: Item;
  /** Of the currency that the item's amounts are in. */
  currencySign: string;
};

/** All that an item can cost: its price, that of a unit, the wholesale and the retail one. */
export const PriceBlock = ({item, currencySign}: PriceBlockProps) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const styles = getStyles(isDarkMode);
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const {price, maxPrice, discount, retailPriceUnit, isFixed} = getItemPrice(item, status);
  const isInStock = itemInStockSelector(status);
  // Both are those of a whole set.
  const isPersonal = (status.retailPrice ?? 0) > (getItemPrice(item).price ?? 0);

  const explainFinalPrice = () =>
    dispatch(
      stuffActions.showSwipeModal('Text', {
        titleModal: 'Финальная цена',
        text: 'К цене не применяются дополнительные скидки, промокоды и бонусы',
      }),
    );

  return (
    <View style={[styles.block, ApplicationStyles.layoutPadding]}>
      {(isFixed || isPersonal) && (
        <TouchableOpacity
          style={styles.line}
          onPress={explainFinalPrice}
          disabled={isPersonal}
          accessibilityRole={isPersonal ? undefined : 'button'}
          testID="finalPriceBlock"
        >
          <FText style={[styles.label, !!discount && styles.reduced]}>
            {isPersonal ? 'Персональная цена' : 'Финальная цена'}
          </FText>
          {!isPersonal && <InfoCircle isSmall color={isDarkMode ? Colors.grey38 : Colors.grey24} />}
        </TouchableOpacity>
      )}
      <Price
        price={price}
        oldPrice={discount ? maxPrice : undefined}
        discount={discount}
        currencySign={
          status.is_weighted_goods ? Constants.weightedItemParams.value(currencySign) : currencySign
        }
        isHorizontal
        withoutSpace
        style={styles.price}
        priceStyle={[styles.amount, !!discount && styles.reduced, !isInStock && styles.gone]}
        testID="itemViewPriceBlock"
      />
      <WholesaleRow item={item} postfix={currencySign} />
      {isPersonal && (
        <>
          <FText style={styles.retail}>
            {`${setDecimalPoint(status.retailPrice)} ${currencySign} / розничная`}
          </FText>
          {!!retailPriceUnit && (
            <FText style={styles.unit}>
              {`${formatNumber(retailPriceUnit)} ${currencySign} / шт.`}
            </FText>
          )}
        </>
      )}
      {isInStock && <RetailFeeLines item={item} />}
      <SplitInfoBar style={styles.partner} />
    </View>
  );
};

const getStyles = themed(isDarkMode => {
  const color = isDarkMode ? Colors.white : Colors.grey87;
  return {
    block: {marginBottom: 16},
    line: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
    label: {...Fonts.type.base12, color},
    price: {flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8},
    amount: {...Fonts.type.extraBold32, color},
    reduced: {color: isDarkMode ? Colors.lightGreen : Colors.teal},
    gone: {color: isDarkMode ? Colors.darkSecondary : Colors.grey38},
    unit: {...Fonts.type.base14, color: isDarkMode ? Colors.darkSecondary : Colors.grey38},
    retail: {...Fonts.type.base14, marginTop: 8, color},
    partner: {marginTop: 12},
  };
});
