import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';

type ItemCardProps = {
  /** For screen readers. */
  label?: string;
  onPress: () => void;
  disabled?: boolean;
  /** Photo and texts, from top to bottom. */
  children: ReactNode;
  /** Lie over the photo's upper corners. */
  leftMark?: ReactNode;
  rightMark?: ReactNode;
  /** Stand below, in one line with those of the neighbours. */
  controls?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/**
 * The frame of all cards of goods. What can be pressed besides the item stands beside its link: inside,
 * a screen reader couldn't reach it.
 */
export const ItemCard = (props: ItemCardProps) => (
  <View style={[styles.card, props.style]}>
    <TouchableOpacity
      style={styles.link}
      activeOpacity={1}
      onPress={props.onPress}
      disabled={props.disabled}
      accessibilityRole="link"
      accessibilityLabel={props.label}
      testID={props.testID}
    >
      {props.children}
    </TouchableOpacity>
    {!!props.leftMark && <View style={[styles.mark, styles.left]}>{props.leftMark}</View>}
    {!!props.rightMark && <View style={[styles.mark, styles.right]}>{props.rightMark}</View>}
    {props.controls}
  </View>
);

const styles = StyleSheet.create({
  card: {flexGrow: 1},
  link: {flexGrow: 1, paddingBottom: 12},
  mark: {position: 'absolute', top: 4},
  left: {left: 4},
  right: {right: 4},
});
