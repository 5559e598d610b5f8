import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {type PropsWithChildren, useEffect, useRef} from 'react';
import {StyleSheet, type ViewStyle} from 'react-native';

type ChipStripProps = PropsWithChildren<{
  /**
   * Keys of the chips that have moved to the front. When they change, the strip scrolls back to its
   * start.
   */
  frontKeys?: string;
  style?: ViewStyle;
  testID: string;
}>;

export const ChipStrip = ({children, frontKeys, style, testID}: ChipStripProps) => {
  const strip = useRef<ScrollView>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: scroll back when other chips are in front
  useEffect(() => strip.current?.scrollTo({x: 0, animated: false}), [frontKeys]);
  return (
    <ScrollView
      ref={strip}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={[styles.chips, style]}
      testID={testID}
    >
      {children}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  strip: {flexGrow: 0},
  chips: {gap: 8, paddingHorizontal: LAYOUT_INDENT, paddingBottom: 8},
});
