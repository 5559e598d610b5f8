import {TimeDelay} from 'App/config/TimeDelay';
import {CssView} from 'App/platform/CssView';
import {Inert} from 'App/platform/Inert';
import {useTheme} from 'App/theme/theme';
import type {PropsWithChildren} from 'react';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';

type HidingBarProps = PropsWithChildren<{
  /** Of `useHideOnScroll`. */
  isHidden: boolean;
  style?: StyleProp<ViewStyle>;
}>;

/** Lies over a list. Makes room for those who read on, and is back for whoever turns around. */
export const HidingBar = ({isHidden, style, children}: HidingBarProps) => (
  <CssView
    style={[styles.bar, {backgroundColor: useTheme().background}, style, isHidden && styles.hidden]}
    aria-hidden={isHidden}
  >
    <Inert isInert={isHidden}>{children}</Inert>
  </CssView>
);

const styles = StyleSheet.create({
  bar: {
    transform: [{translateY: '0%'}],
    transitionProperty: 'transform',
    transitionDuration: `${TimeDelay.delay200}ms`,
    transitionTimingFunction: 'ease-out',
  },
  // The room around its buttons still reaches over the list.
  hidden: {transform: [{translateY: '-100%'}], pointerEvents: 'none'},
});
