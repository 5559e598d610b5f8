import {TimeDelay} from 'App/config/TimeDelay';
import {CssView} from 'App/platform/CssView';
import {Inert} from 'App/platform/Inert';
import {useTheme} from 'App/theme/theme';
import type {PropsWithChildren} from 'react';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';

type HidingBarProps = PropsWithChildren<{
  /** From `useHideOnScroll`. */
  isHidden: boolean;
  style?: StyleProp<ViewStyle>;
}>;

/** Bar over a list. Hides when the user scrolls down and appears again when they scroll up. */
export const HidingBar = ({isHidden, style, children}: HidingBarProps) => {
  const theme = useTheme();
  return (
    <CssView
      style={[styles.bar, {backgroundColor: theme.background}, style, isHidden && styles.hidden]}
      aria-hidden={isHidden}
    >
      <Inert isInert={isHidden}>{children}</Inert>
    </CssView>
  );
};

const styles = StyleSheet.create({
  bar: {
    transform: [{translateY: '0%'}],
    transitionProperty: 'transform',
    transitionDuration: `${TimeDelay.delay200}ms`,
    transitionTimingFunction: 'ease-out',
  },
  // Ignore touches on the hidden bar, because the touch area of its buttons would still extend over
  // the list.
  hidden: {transform: [{translateY: '-100%'}], pointerEvents: 'none'},
});
