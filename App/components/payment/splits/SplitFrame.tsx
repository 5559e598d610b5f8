import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import type {PropsWithChildren} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

type SplitFrameProps = PropsWithChildren<{notice?: string; style?: StyleProp<ViewStyle>}>;

/** Comes out from under the chosen way to pay, and ends with what the service has to say. */
export const SplitFrame = ({children, notice, style}: SplitFrameProps) => {
  const isDarkMode = useIsDarkMode();
  return (
    <View style={[styles.frame, style]}>
      {children}
      {!!notice && <FText style={[styles.notice, isDarkMode && styles.darkNotice]}>{notice}</FText>}
    </View>
  );
};

const styles = StyleSheet.create({
  frame: {
    zIndex: -1,
    gap: 12,
    marginTop: -8,
    paddingTop: 20,
    paddingHorizontal: 12,
    paddingBottom: 12,
    borderBottomLeftRadius: 8,
    borderBottomRightRadius: 8,
  },
  notice: {...Fonts.type.base12, color: Colors.grey54},
  darkNotice: {color: Colors.darkSecondary},
});
