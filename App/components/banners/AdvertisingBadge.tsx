/*
 * Draws a small pressable label over the lower left corner of its container and leaves the
 * reaction to a press to the caller.
 */
import {FText} from 'App/components/ui/text/FText';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle} from 'react-native';

type AdvertisingBadgeProps = {
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
};

/**
 * `style` is applied after the default style, so a caller can move the badge or change its size.
 * `hitSlop` extends the touch area without changing the layout.
 */
export const AdvertisingBadge = ({style, onPress}: AdvertisingBadgeProps) => (
  <TouchableOpacity
    style={[styles.badge, style]}
    hitSlop={Metrics.hitSlopAdvertising}
    onPress={onPress}
    accessibilityRole="button"
    accessibilityLabel="Реклама: о рекламодателе"
    testID="advertisingBadge"
  >
    <FText style={styles.text}>Реклама</FText>
  </TouchableOpacity>
);

/**
 * Absolute positioning keeps the badge from taking up space or shifting its siblings.
 */
const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    bottom: 8,
    left: 8,
    width: 40,
    height: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: Colors.white40,
  },
  text: {...Fonts.type.base8, color: Colors.grey76},
});
