/*
 * Draws a short text in a pill whose background colour comes from the caller's `style`; the
 * transparent one for a missing text is applied last, to win over it.
 */
import {FText} from 'App/components/ui/text/FText';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle} from 'react-native';

type BadgeProps = Pick<ViewProps, 'aria-hidden'> & {text?: string; style?: StyleProp<ViewStyle>};

/** Small count, for example on an icon. Without text, it is invisible but keeps its space. */
export const Badge = ({text, style, ...props}: BadgeProps) => (
  <View {...props} style={[styles.badge, style, !text && styles.empty]}>
    <FText style={styles.text}>{text}</FText>
  </View>
);

/**
 * Text up to 8 wide (16 less twice 4) leaves a circle, and wider text stretches it.
 */
const styles = StyleSheet.create({
  badge: {
    height: 16,
    minWidth: 16,
    borderRadius: 8,
    paddingHorizontal: 4,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  empty: {backgroundColor: Colors.transparent},
  text: {...Fonts.type.base12, color: Colors.white, textAlign: 'center'},
});
