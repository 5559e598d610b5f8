import {FText} from 'App/components/ui/text/FText';
import {formatNumber} from 'App/helpers/text/numbers';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import type {StyleProp, TextStyle} from 'react-native';

type UnitPriceProps = {
  price?: number;
  unit?: string;
  currencySign: string;
  style?: StyleProp<TextStyle>;
  testID?: string;
};

/** Price per piece, litre or square metre. */
export const UnitPrice = ({price, unit, currencySign, style, testID}: UnitPriceProps) => {
  const theme = useTheme();
  return price ? (
    <FText style={[Fonts.type.base14, {color: theme.textMuted}, style]} testID={testID}>
      {`${formatNumber(price)} ${currencySign} / ${unit || 'шт.'}`}
    </FText>
  ) : null;
};
