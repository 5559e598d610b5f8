import {Inert} from 'App/platform/Inert';
import type {PropsWithChildren} from 'react';
import {StyleSheet, View} from 'react-native';

/** Where something stands above the cart's rows. What is gone keeps its place, pale, and can't be pressed. */
export const CartTopSlot = ({isGone = false, children}: PropsWithChildren<{isGone?: boolean}>) => (
  <View style={isGone && styles.gone} aria-hidden={isGone}>
    <Inert isInert={isGone}>{children}</Inert>
  </View>
);

const styles = StyleSheet.create({gone: {opacity: 0.3, pointerEvents: 'none'}});
