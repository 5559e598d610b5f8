import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useTheme} from 'App/theme/theme';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Spinner} from './Spinner';

type LoaderSize = 12 | 20 | 48;

type LoaderProps = {
  size?: LoaderSize;
  /** Of the moving ring and of what lies under it. */
  color?: readonly [ring: string, ground: string];
  isDarkMode?: boolean;
  style?: StyleProp<ViewStyle>;
  darkStyle?: StyleProp<ViewStyle>;
  /** Turn even while the screen lies under another. */
  withoutFocus?: boolean;
};

/** The sign that something loads. It rests while nobody sees it. */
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
