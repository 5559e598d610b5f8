import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {Text} from 'react-native';
import Animated, {useAnimatedStyle, useDerivedValue, withTiming} from 'react-native-reanimated';

type InputLabelProps = {
  label: string;
  /** Above the text; else it rests inside the empty field. */
  isRaised: boolean;
  isError?: boolean;
};

const DURATION = 200;
const RAISED_SCALE = 14 / 16;
const REST_OFFSET = 10;

/** The name of a field, which makes room as soon as there is something to read or to type. */
export const InputLabel = ({label, isRaised, isError}: InputLabelProps) => {
  const styles = getStyles(useIsDarkMode());
  const rest = useDerivedValue(() => withTiming(isRaised ? 0 : 1, {duration: DURATION}));
  const position = useAnimatedStyle(() => ({
    transform: [
      {translateY: rest.value * REST_OFFSET},
      {scale: RAISED_SCALE + rest.value * (1 - RAISED_SCALE)},
    ],
  }));
  return (
    <Animated.View style={[styles.place, position]} pointerEvents="none">
      <Text numberOfLines={1} style={[styles.label, isError && styles.error]}>
        {label}
      </Text>
    </Animated.View>
  );
};

const getStyles = themed(isDarkMode => ({
  place: {position: 'absolute', top: 7, left: 16, right: 16, transformOrigin: 'top left'},
  label: {
    ...Fonts.type.base12,
    fontSize: 16,
    lineHeight: 20,
    color: isDarkMode ? Colors.darkSecondary : Colors.grey38,
  },
  error: {color: Colors.darkRed},
}));
