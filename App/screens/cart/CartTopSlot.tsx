import {Inert} from 'App/platform/Inert';
import type {PropsWithChildren} from 'react';
import {StyleSheet, View} from 'react-native';

/** Wraps content above the cart's rows. If `isGone`, the content stays in place, but is faded and can't be pressed. */
export const CartTopSlot = ({isGone = false, children}: PropsWithChildren<{isGone?: boolean}>) => (
  <View style={isGone && styles.gone} aria-hidden={isGone}>
    <Inert isInert={isGone}>{children}</Inert>
  </View>
);

const styles = StyleSheet.create({gone: {opacity: 0.3, pointerEvents: 'none'}});
