import type {Item} from 'App/api/records/item';
import {ArrowTickRight, InfoCircle} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getItemPrice} from 'App/helpers/item/prices';
import {
  getWholesalePrices,
  type UnitPrice,
  type WholesaleLayout,
} from 'App/helpers/item/wholesalePrices';
import {formatNumber, setDecimalPoint} from 'App/helpers/text/numbers';
import {getInstance} from 'App/navigation/navigationHandle';
import {described} from 'App/platform/described';
import {itemInStockSelector, selectItemStatus} from 'App/store/itemStatus';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {useWholesaleSheet} from './useWholesaleSheet';
import {WholesaleMark} from './WholesaleMark';

type WholesaleRowProps = WholesaleLayout & {
  item: Item;
  /** Currency sign, or "₽/кг" for items sold by weight. */
  postfix?: string;
  /** Highlights the price. */
  withGradient?: boolean;
};

/** Icon after a price that opens its details when pressed. */
const DetailsIcon = ({isCard}: {isCard?: boolean}) => {
  const isDarkMode = useIsDarkMode();
  return isCard ? (
    <ArrowTickRight width={4} height={8} color={isDarkMode ? Colors.grey38 : Colors.grey24} />
  ) : (
    <InfoCircle isSmall color={Colors.grey38} />
  );
};

/**
 * Second price of an item, with the prices per unit. This is the wholesale price, unless that is
 * already the main price (`withMainPrice`). Then it is the retail price.
 */
export const WholesaleRow = (props: WholesaleRowProps) => {
  const {item, postfix = '', isCard, withGradient, withMainPrice} = props;
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const styles = useStyles();
  const openWholesale = useWholesaleSheet(item.sid, () => getInstance()?.getCurrentRoute());
  const prices = itemInStockSelector(status) && getWholesalePrices(item, status, props);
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
  const priceType = withMainPrice ? 'розница' : 'опт';
  // "80 ₽ опт" with `isCard`, otherwise "80 ₽ / опт".
  const slash = isCard ? '' : ' /';
  // Prices in the website's older format are never highlighted.
  const isHighlighted = withGradient && !prices.hasOldFormat;
  const renderPrice = () => {
    if (isHighlighted) {
      return (
        <>
          <FText style={styles.main}>{`${amount}${slash}`}</FText>
          <WholesaleMark />
        </>
      );
    }
    return (
      <>
        <FText style={isCard ? styles.quiet : styles.price} testID="wholesalePrice">
          {`${amount}${slash} ${priceType}`}
        </FText>
        {!withMainPrice && <DetailsIcon isCard={isCard} />}
      </>
    );
  };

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
          {...described(`${amount} ${priceType}`)}
        >
          {renderPrice()}
        </TouchableOpacity>
      )}
      {renderUnits(prices.below)}
    </View>
  );
};

const useStyles = themed(theme => ({
  inCard: {width: '80%'},
  inRow: {marginBottom: 8, marginRight: 16},
  line: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  main: {...Fonts.type.extraBold16, color: theme.text},
  price: {...Fonts.type.bold14, color: theme.text},
  quiet: {...Fonts.type.base12, color: theme.textMuted},
  emphasised: {...Fonts.type.base12, color: theme.text},
}));
