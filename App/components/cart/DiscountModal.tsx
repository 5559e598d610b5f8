import type {CartDiscountLine} from 'App/api/records/cart';
import {Separator} from 'App/components/ui/layout/Separator';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import type {SheetParams} from 'App/store/sheets';
import {selectCurrencyGrapheme} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

export const DiscountModal = ({discountItems, discountTotal}: SheetParams['Discounts']) => (
  <SheetScrollView>
    {discountItems.map(line => (
      <DiscountLine key={line.title} line={line} />
    ))}
    {discountTotal && (
      <>
        <Separator />
        <DiscountLine line={discountTotal} isTotal />
      </>
    )}
  </SheetScrollView>
);

const DiscountLine = ({line, isTotal}: {line: CartDiscountLine; isTotal?: boolean}) => {
  const sign = useAppSelector(selectCurrencyGrapheme) ?? '';
  const styles = useStyles();
  const {title, sum, text} = line;
  return (
    <View style={styles.line} testID={title}>
      <FText style={[styles.title, isTotal && styles.totalTitle]}>{title}</FText>
      <FText style={[styles.sum, isTotal && styles.total]}>
        {`${setDecimalPoint(sum)}${text || sign}`}
      </FText>
    </View>
  );
};

const useStyles = themed(theme => ({
  line: {
    flexDirection: 'row',
    alignItems: 'baseline',
    columnGap: 16,
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 12,
  },
  title: {...Fonts.type.base16, flex: 1, color: theme.text},
  totalTitle: Fonts.type.bold16,
  sum: {...Fonts.type.bold16, color: theme.text},
  total: {...Fonts.type.bold24, color: theme.positive},
}));
