import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {formatNumber} from 'App/helpers/text/numbers';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import type {StyleProp, TextStyle} from 'react-native';

type UnitPriceProps = {
  price?: number;
  unit?: string;
  currencySign: string;
  style?: StyleProp<TextStyle>;
  testID?: string;
};

/** What a piece, a litre or a square metre costs. */
export const UnitPrice = ({price, unit, currencySign, style, testID}: UnitPriceProps) => {
  const isDarkMode = useIsDarkMode();
  return price ? (
    <FText
      style={[Fonts.type.base14, {color: isDarkMode ? Colors.darkSecondary : Colors.grey38}, style]}
      testID={testID}
    >
      {`${formatNumber(price)} ${currencySign} / ${unit || 'шт.'}`}
    </FText>
  ) : null;
};
