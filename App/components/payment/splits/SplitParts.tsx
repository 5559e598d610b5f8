import type {SplitPart} from 'App/api/records/payment';
import {FText} from 'App/components/ui/text/FText';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type SplitPartsProps = {
  parts?: SplitPart[];
  /** Bar colours of the first payment and of the later ones. */
  colors: readonly [first: string, later: string];
  isBarAbove?: boolean;
};

export const formatSum = (sum?: number | string, currencyGrapheme = '') =>
  `${setDecimalPoint(sum)}${currencyGrapheme}`;

/**
 * Length of the longest sum that fits beside the others on narrow screens. Longer sums, such as
 * those with kopecks, get a smaller font.
 */
const MAX_LARGE_LENGTH = '100 000 '.length;

export const SplitParts = ({
  parts = [],
  colors: [firstColor, laterColor],
  isBarAbove,
}: SplitPartsProps) => {
  const styles = useStyles();
  const hasLongSum = parts.some(({amount}) => setDecimalPoint(amount).length > MAX_LARGE_LENGTH);
  return (
    <View style={styles.row}>
      {parts.map(({date, amount, currencyGrapheme}, index) => {
        const color = index === 0 ? firstColor : laterColor;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: two payments can be identical
          <View key={index} style={[styles.column, isBarAbove && styles.upturned]}>
            <View style={styles.texts}>
              <FText style={[styles.date, !index && styles.first]} numberOfLines={1}>
                {date}
              </FText>
              <FText
                style={[styles.sum, hasLongSum && Fonts.type.bold14, !index && styles.first]}
                numberOfLines={1}
                adjustsFontSizeToFit
              >
                {formatSum(amount, currencyGrapheme)}
              </FText>
            </View>
            <View style={[styles.bar, {backgroundColor: color}]} />
          </View>
        );
      })}
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', gap: 6},
  column: {flex: 1, gap: 6},
  upturned: {flexDirection: 'column-reverse'},
  texts: {gap: 2},
  date: {...Fonts.type.base12, color: theme.textSecondary},
  sum: {...Fonts.type.bold16, color: theme.textSecondary},
  first: {color: theme.text},
  bar: {height: 6, borderRadius: 3},
}));
