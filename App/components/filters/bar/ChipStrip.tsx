import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import type {PropsWithChildren} from 'react';
import {ScrollView, StyleSheet, type ViewStyle} from 'react-native';

type ChipStripProps = PropsWithChildren<{style?: ViewStyle; testID: string}>;

/** Chips side by side, which scroll sideways. */
export const ChipStrip = ({children, style, testID}: ChipStripProps) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    style={styles.strip}
    contentContainerStyle={[styles.chips, style]}
    testID={testID}
  >
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  strip: {flexGrow: 0},
  chips: {gap: 8, paddingHorizontal: LAYOUT_INDENT, paddingBottom: 8},
});
