import {Tavi} from 'App/components/icons';
import {Gradient} from 'App/components/ui/images/Gradient';
import {FText} from 'App/components/ui/text/FText';
import type {GradientSettings} from 'App/helpers/colors/gradients';
import {formatNumber} from 'App/helpers/text/numbers';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {type StyleProp, StyleSheet, type TextStyle, TouchableOpacity} from 'react-native';

/** Background of bonus points, and of the badge for items that the marketplace itself produces. */
export const GOLD: GradientSettings = {colors: ['#F1D18C', '#DA9C3B'], useAngle: true, angle: 315};

/** White text on gold. The dark shadow makes it readable. */
export const ON_GOLD = {
  color: Colors.white,
  textShadowColor: '#6B4300',
  textShadowOffset: {width: 0, height: 0},
  textShadowRadius: 3,
} as const;

type BonusBadgeProps = {
  bonus?: number;
  /** Shows a plus sign before points that the user can earn: "+99". */
  withPlus?: boolean;
  onPress?: () => void;
  textStyle?: StyleProp<TextStyle>;
};

export const BonusBadge = ({bonus, withPlus, onPress, textStyle}: BonusBadgeProps) => (
  <TouchableOpacity
    onPress={onPress}
    disabled={!onPress}
    accessibilityRole={onPress && 'button'}
    accessibilityLabel={`Бонусы: ${formatNumber(bonus)}`}
    testID="bonusQty"
  >
    <Gradient {...GOLD} style={styles.pill}>
      <FText style={[styles.text, textStyle]}>
        {withPlus && '+'}
        {formatNumber(bonus)}
      </FText>
      <Tavi color={Colors.white} size={14} />
    </Gradient>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    columnGap: 3,
    paddingHorizontal: 6,
    borderRadius: 8,
  },
  text: {...Fonts.type.extraBold14, ...ON_GOLD},
});
