import {Inert} from 'App/platform/Inert';
import type {PropsWithChildren} from 'react';
import {StyleSheet, View} from 'react-native';

/** What is gone keeps its place, and can't be pressed. */
export const Kept = ({isGone = false, children}: PropsWithChildren<{isGone?: boolean}>) => (
  <View style={isGone && styles.gone} aria-hidden={isGone}>
    <Inert isInert={isGone}>{children}</Inert>
  </View>
);

const styles = StyleSheet.create({gone: {opacity: 0.3, pointerEvents: 'none'}});
