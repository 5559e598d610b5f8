import {FText} from 'App/components/ui/text/FText';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {PropsWithChildren} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

type SplitFrameProps = PropsWithChildren<{notice?: string; style?: StyleProp<ViewStyle>}>;

/** Panel below the selected payment method. */
export const SplitFrame = ({children, notice, style}: SplitFrameProps) => {
  const styles = useStyles();
  return (
    <View style={[styles.frame, style]}>
      {children}
      {!!notice && <FText style={styles.notice}>{notice}</FText>}
    </View>
  );
};

const useStyles = themed(theme => ({
  // Starts behind the payment method, so that no gap shows at its rounded corners.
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
  notice: {...Fonts.type.base12, color: theme.textSecondary},
}));
