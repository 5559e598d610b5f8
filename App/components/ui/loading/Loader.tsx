import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useTheme} from 'App/theme/theme';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Spinner} from './Spinner';

type LoaderSize = 12 | 20 | 48;

type LoaderProps = {
  size?: LoaderSize;
  color?: readonly [ring: string, ground: string];
  isDarkMode?: boolean;
  style?: StyleProp<ViewStyle>;
  darkStyle?: StyleProp<ViewStyle>;
  /** Keeps rotating while another screen is focused. */
  withoutFocus?: boolean;
};

/** Loading indicator. Stops while another screen is focused, because nobody would see it. */
export const Loader = ({
  size = 48,
  color,
  style,
  darkStyle,
  withoutFocus,
  ...props
}: LoaderProps) => {
  const theme = useTheme(props.isDarkMode);
  const isFocused = useIsScreenFocused();
  const isTurning = withoutFocus || isFocused;
  return (
    <View
      style={[
        styles.box,
        isTurning && style,
        theme.isDarkMode && {backgroundColor: theme.background},
        isTurning && darkStyle,
      ]}
      accessibilityRole="progressbar"
      accessibilityLabel="Загрузка"
    >
      {isTurning && <Spinner size={size} color={color} />}
    </View>
  );
};

const styles = StyleSheet.create({box: {alignItems: 'center', justifyContent: 'center'}});
