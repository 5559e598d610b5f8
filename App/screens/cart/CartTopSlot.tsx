import {Inert} from 'App/platform/Inert';
import type {PropsWithChildren} from 'react';
import {StyleSheet, View} from 'react-native';

/**
 * Wraps content above the cart's rows. If `isFadedOut`, the content stays in place, but is faded
 * and can't be pressed.
 */
export const CartTopSlot = ({
  isFadedOut = false,
  children,
}: PropsWithChildren<{isFadedOut?: boolean}>) => (
  <View style={isFadedOut && styles.gone} aria-hidden={isFadedOut}>
    <Inert isInert={isFadedOut}>{children}</Inert>
  </View>
);

const styles = StyleSheet.create({gone: {opacity: 0.3, pointerEvents: 'none'}});
