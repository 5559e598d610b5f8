import {FText} from 'App/components/ui/text/FText';
import {type Amount, setDecimalPoint} from 'App/helpers/text/numbers';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {type StyleProp, type TextStyle, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {BonusBadge} from './BonusBadge';
import {WholesaleMark} from './WholesaleMark';

type PriceProps = {
  price?: Amount;
  /** Crossed out. Hidden if it equals `price`. */
  oldPrice?: Amount;
  /** Discount in per cent. */
  discount?: number | string;
  /** Shown after each amount: "₽" or "₽/кг". */
  currencySign?: string;
  isHorizontal?: boolean;
  /**
   * Available width for a horizontal layout. If price and discount don't fit side by side, the
   * discount moves above the price.
   */
  maxSize?: number;
  /** Adds no gap between the parts, because `style` sets it. */
  withoutSpace?: boolean;
  /** Shows `price` as a wholesale price. A press calls `onPressWholesale`. */
  withGradient?: boolean;
  onPressWholesale?: () => void;
  bonus?: number;
  onPressBonus?: () => void;
  isDarkMode?: boolean;
  style?: StyleProp<ViewStyle>;
  priceStyle?: StyleProp<TextStyle>;
  testID?: string;
  priceTestID?: string;
  oldPriceTestID?: string;
};

/** If the price takes more than this share of `maxSize`, the old price doesn't fit beside it. */
const MAX_SHARE = 0.57;

const WholesalePrice = (props: PriceProps) => {
  const {price, currencySign = '', onPressWholesale} = props;
  const styles = useStyles(props.isDarkMode);
  return (
    <TouchableOpacity
      style={styles.wholesale}
      activeOpacity={1}
      onPress={onPressWholesale}
      disabled={!onPressWholesale}
      accessibilityRole="button"
    >
      <FText
        style={[styles.wholesalePrice, props.priceStyle]}
        numberOfLines={1}
        testID={props.priceTestID}
      >{`${price ?? ''} ${currencySign}`}</FText>
      <WholesaleMark />
    </TouchableOpacity>
  );
};

export const Price = (props: PriceProps) => {
  const {price, oldPrice, discount, currencySign = '', isHorizontal, maxSize, bonus} = props;
  const styles = useStyles(props.isDarkMode);
  const [priceWidth, setPriceWidth] = useState<number>();

  const isReduced = !!oldPrice && oldPrice !== price;
  // Measure the price, and hide an old price that doesn't fit beside it. With a discount, the old
  // price can move above the price instead.
  const isMeasured = isReduced && !!maxSize && !discount;
  const hasRoom = !isMeasured || (priceWidth !== undefined && priceWidth <= maxSize * MAX_SHARE);
  // The discount moves above the price if `maxSize` is too narrow for both.
  const canDiscountMoveUp = isHorizontal && !!discount && !!maxSize;

  return (
    <View
      style={[
        isHorizontal ? styles.row : styles.column,
        isHorizontal && !props.withoutSpace && styles.spaced,
        canDiscountMoveUp && [styles.discountFirst, {maxWidth: maxSize}],
        props.style,
      ]}
      testID={props.testID}
    >
      {props.withGradient ? (
        <WholesalePrice {...props} />
      ) : (
        <FText
          style={[styles.price, props.priceStyle]}
          numberOfLines={1}
          onLayout={
            isMeasured ? ({nativeEvent: {layout}}) => setPriceWidth(layout.width) : undefined
          }
          testID={props.priceTestID}
        >
          {`${setDecimalPoint(price)}${currencySign}`}
        </FText>
      )}
      {isReduced && hasRoom && (
        <View style={styles.reduction} testID="oldPrice">
          <FText style={styles.oldPrice} numberOfLines={1} testID={props.oldPriceTestID}>
            {setDecimalPoint(oldPrice)}
            {currencySign}
          </FText>
          {!!discount && <FText style={styles.discount}>{`-${discount}%`}</FText>}
        </View>
      )}
      {!!bonus && (
        <BonusBadge bonus={bonus} withPlus onPress={props.onPressBonus} textStyle={styles.bonus} />
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  column: {alignItems: 'flex-start'},
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end'},
  spaced: {columnGap: 8},
  // The rows wrap upwards, so a discount that doesn't fit beside the price moves above it, without
  // measuring.
  discountFirst: {flexWrap: 'wrap-reverse', alignItems: 'flex-start'},
  price: {...Fonts.type.bold16, color: theme.text},
  wholesale: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  wholesalePrice: {...Fonts.type.extraBold16, color: theme.text},
  reduction: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  // Increased line height, so that the old price is aligned with the price.
  oldPrice: {
    ...Fonts.type.base12,
    lineHeight: 20,
    color: theme.isDarkMode ? Colors.darkSecondary : Colors.black38,
    textDecorationLine: 'line-through',
  },
  discount: {...Fonts.type.bold12, lineHeight: 20, color: theme.positive},
  bonus: Fonts.type.bold12,
}));
