import {TimeDelay} from 'App/config/TimeDelay';
import {CssView} from 'App/platform/CssView';
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

type HidingHeaderProps = {isHidden: boolean; children: ReactNode};

/** Makes room for those who read on, and is back for whoever turns around. */
export const HidingHeader = ({isHidden, children}: HidingHeaderProps) => (
  <View style={styles.frame} pointerEvents="box-none">
    <CssView
      style={[styles.header, {transform: [{translateY: isHidden ? '-100%' : '0%'}]}]}
      aria-hidden={isHidden}
      testID="hidingHeader"
    >
      {children}
    </CssView>
  </View>
);

const styles = StyleSheet.create({
  frame: {overflow: 'hidden'},
  header: {
    transitionProperty: 'transform',
    transitionDuration: `${TimeDelay.delay200}ms`,
    transitionTimingFunction: 'ease-out',
  },
});
