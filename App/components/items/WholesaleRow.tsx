import type {Item, ItemStatus} from 'App/api/records/item';
import {ArrowTickRight, InfoCircle} from 'App/components/icons';
import {FText} from 'App/components/ui/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getItemPrice} from 'App/helpers/item/prices';
import {formatNumber, setDecimalPoint} from 'App/helpers/text/numbers';
import {getInstance} from 'App/navigation/navigationHandle';
import {itemInStockSelector, selectItemStatus} from 'App/store/itemStatus';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {memo} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {useWholesaleSheet} from './useWholesaleSheet';
import {WholesaleMark} from './WholesaleMark';

type WholesaleRowProps = {
  item: Item;
  /** The currency sign, "₽/кг" for weighted goods. */
  postfix?: string;
  isCard?: boolean;
  /** The wholesale price is the card's main one. */
  withGradient?: boolean;
  isNewItemRow?: boolean;
  /** The wholesale price stands above already: this is the retail one. */
  withMainPrice?: boolean;
};

/** What a square metre or a piece costs. */
type UnitPrice = {value?: number; unit: string; isEmphasised?: boolean};
type WholesalePrices = {
  above: UnitPrice[];
  wholesale?: number;
  below: UnitPrice[];
  isOld?: boolean;
};

/** Goods whose units are priced by the site's older rules. */
const getOldPrices = (item: Item, status: ItemStatus, hasUnits: boolean): WholesalePrices => {
  const {price_per_square_meter: perSquareMetre, price_per_linear_meter: perMetre} = item;
  const piece = status.in_set === 2 ? 'пара' : 'шт';
  const unit = perMetre ? 'пог. м' : perSquareMetre ? 'м2' : piece;
  return {
    isOld: true,
    above: [
      {value: perSquareMetre, unit: '/ за м2'},
      {value: perMetre, unit: '/ за пог. м'},
    ],
    wholesale: status.is_price_unit ? item.wholesale_price_unit : item.wholesale_price,
    below: hasUnits ? [{value: item.wholesale_price_unit, unit: `/ ${unit} оптом`}] : [],
  };
};

const getPrices = (props: WholesaleRowProps, status: ItemStatus): WholesalePrices | undefined => {
  const {item, isCard, isNewItemRow = false, withMainPrice = false} = props;
  const {wholesale} = item;
  const hasUnits = !isCard || isNewItemRow;
  if (!itemInStockSelector(status)) {
    return undefined;
  }
  if (item.wholesale_price && item.wholesale_description) {
    return getOldPrices(item, status, hasUnits);
  }
  if (!wholesale) {
    return undefined;
  }
  const retail = Array.isArray(item.prices) ? undefined : item.prices;
  const retailUnit: UnitPrice = {
    value: retail?.ref,
    unit: retail?.refUnit ? `/${isNewItemRow ? '' : ' за'} ${retail.refUnit}` : '',
    isEmphasised: isNewItemRow && !withMainPrice,
  };
  const wholesaleUnit: UnitPrice = {
    value: wholesale.prices?.ref,
    unit: `/ ${wholesale.prices?.refUnit ?? ''}${isNewItemRow ? '' : ' оптом'}`,
    isEmphasised: isNewItemRow && withMainPrice,
  };
  const [above, below] = withMainPrice ? [wholesaleUnit, retailUnit] : [retailUnit, wholesaleUnit];
  return {
    above: hasUnits ? [above] : [],
    wholesale: wholesale.price ?? wholesale.prices?.main,
    below: hasUnits ? [below] : [],
  };
};

/** An item's other price under its main one, with the prices of its units. */
export const WholesaleRow = memo((props: WholesaleRowProps) => {
  const {item, postfix = '', isCard, withGradient, withMainPrice} = props;
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const isDarkMode = useIsDarkMode();
  const styles = getStyles(isDarkMode);
  const openWholesale = useWholesaleSheet(item.sid, () => getInstance()?.getCurrentRoute());
  const prices = getPrices(props, status);
  if (!prices) {
    return null;
  }

  const renderUnits = (units: UnitPrice[]) =>
    units.map(
      ({value, unit, isEmphasised}) =>
        !!value && (
          <FText key={unit} style={isEmphasised ? styles.emphasised : styles.quiet}>
            {`${formatNumber(value)} ${postfix} ${unit}`.trimEnd()}
          </FText>
        ),
    );

  const price = withMainPrice ? getItemPrice(item, status).price : prices.wholesale;
  const amount = `${setDecimalPoint(price)}${postfix}`;
  const renderPrice = () =>
    withGradient && !prices.isOld ? (
      <>
        <FText style={styles.main}>{`${amount}${isCard ? '' : ' /'}`}</FText>
        <WholesaleMark />
      </>
    ) : (
      <>
        <FText style={isCard ? styles.quiet : styles.price} testID="wholesalePrice">
          {`${amount} ${isCard ? '' : '/ '}${withMainPrice ? 'розница' : 'опт'}`}
        </FText>
        {!withMainPrice &&
          (isCard ? (
            <ArrowTickRight
              width={4}
              height={8}
              color={isDarkMode ? Colors.grey38 : Colors.grey24}
            />
          ) : (
            <InfoCircle isSmall color={Colors.grey38} />
          ))}
      </>
    );

  return (
    <View style={isCard ? styles.inCard : styles.inRow}>
      {renderUnits(prices.above)}
      {!!price && (
        <TouchableOpacity
          style={styles.line}
          activeOpacity={1}
          onPress={openWholesale}
          disabled={withMainPrice}
          accessibilityRole={withMainPrice ? undefined : 'button'}
          accessibilityLabel="Информация об оптовой цене"
        >
          {renderPrice()}
        </TouchableOpacity>
      )}
      {renderUnits(prices.below)}
    </View>
  );
});

const getStyles = themed(isDarkMode => {
  const color = isDarkMode ? Colors.white : Colors.grey87;
  return {
    inCard: {width: '80%'},
    inRow: {marginBottom: 8, marginRight: 16},
    line: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
    main: {...Fonts.type.extraBold16, color},
    price: {...Fonts.type.bold14, color},
    quiet: {...Fonts.type.base12, color: isDarkMode ? Colors.darkSecondary : Colors.grey38},
    emphasised: {...Fonts.type.base12, color},
  };
});
