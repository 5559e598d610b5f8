import {TimeDelay} from 'App/config/TimeDelay';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {CssView} from 'App/platform/CssView';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

type HidingHeaderProps = {isHidden: boolean; children: ReactNode};

/** Lies over the items. Makes room for those who read on, and is back for whoever turns around. */
export const HidingHeader = ({isHidden, children}: HidingHeaderProps) => (
  <View style={styles.frame} pointerEvents="box-none">
    <CssView
      style={[
        styles.header,
        useIsDarkMode() ? ApplicationStyles.darkBackground : ApplicationStyles.whiteBackground,
        {transform: [{translateY: isHidden ? '-100%' : '0%'}]},
      ]}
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
