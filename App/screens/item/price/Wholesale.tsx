import type {ServerItem} from 'App/api/records/item';
import {InfoCircle} from 'App/components/icons';
import {useWholesaleSheet} from 'App/components/items/useWholesaleSheet';
import {FText} from 'App/components/ui/text/FText';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';
import {UnitPrice} from './UnitPrice';

type WholesaleProps = {
  item: ServerItem;
  price?: number;
  /** Text after the item's prices, for example "₽/кг" for items that are sold by weight. */
  sign: string;
  currencySign: string;
  isInStock: boolean;
};

export const Wholesale = ({item, price, sign, currencySign, isInStock}: WholesaleProps) => {
  const {name, prices} = item.wholesale ?? {};
  const {route} = usePressOrigin();
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const open = useWholesaleSheet(item.sid, () => route);
  if (!price) {
    return null;
  }
  const text = `${setDecimalPoint(price)}${sign} / ${name?.toLowerCase() || 'опт'}`;
  return (
    <>
      <TouchableOpacity
        style={styles.line}
        onPress={open}
        accessibilityRole="button"
        accessibilityLabel={text}
        testID="wholesaleContainer"
      >
        <FText style={[styles.price, !isInStock && styles.gone]}>{text}</FText>
        <InfoCircle isSmall color={isDarkMode ? Colors.grey38 : Colors.grey24} />
      </TouchableOpacity>
      <UnitPrice price={prices?.ref} unit={prices?.refUnit} currencySign={currencySign} />
    </>
  );
};

const useStyles = themed(theme => ({
  line: {flexDirection: 'row', alignItems: 'center', columnGap: 4, marginTop: 8},
  price: {...Fonts.type.base14, color: theme.textStrong},
  gone: {color: theme.textMuted},
}));
