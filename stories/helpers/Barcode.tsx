import {FText} from 'App/components/ui/text/FText';
import {Colors} from 'App/theme/Colors';
import {StyleSheet, View} from 'react-native';

/**
 * EAN-13 patterns of the digits 0 to 9 in the left half. 1 is a black bar. In the right half, black
 * and white are swapped.
 */
const DIGIT_BARS = [
  '0001101',
  '0011001',
  '0010011',
  '0111101',
  '0100011',
  '0110001',
  '0101111',
  '0111011',
  '0110111',
  '0001011',
];
/**
 * The first digit of a barcode has no bars. Instead, it determines which of the next six digits are
 * mirrored, with black and white swapped. These are their positions (0 to 5) for each first digit.
 */
const MIRRORED = ['', '245', '235', '234', '145', '125', '123', '135', '134', '124'];

const invert = (bars: string) => [...bars].map(bar => (bar === '0' ? '1' : '0')).join('');
const mirror = (bars: string) => [...invert(bars)].toReversed().join('');

const toBars = (code: string): string => {
  const [first = '0', ...digits] = code;
  const left = digits.slice(0, 6).map((digit, index) => {
    const bars = DIGIT_BARS[Number(digit)] ?? '';
    return MIRRORED[Number(first)]?.includes(String(index)) ? mirror(bars) : bars;
  });
  const right = digits.slice(6).map(digit => invert(DIGIT_BARS[Number(digit)] ?? ''));
  return ['101', ...left, '01010', ...right, '101'].join('');
};

/** Barcode in the EAN-13 format: `code` must have 13 digits. */
export const Barcode = ({code, title}: {code: string; title: string}) => (
  <View style={styles.paper}>
    <View style={styles.bars}>
      {[...toBars(code)].map((bar, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the bars never change places
        <View key={index} style={[styles.bar, bar === '1' && styles.black]} />
      ))}
    </View>
    <FText>
      {title}: {code}
    </FText>
  </View>
);

const styles = StyleSheet.create({
  paper: {alignItems: 'center', gap: 8, padding: 24, backgroundColor: Colors.white},
  bars: {flexDirection: 'row'},
  bar: {width: 3, height: 80},
  black: {backgroundColor: Colors.grey100},
});
