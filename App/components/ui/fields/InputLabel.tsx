import {getErrorColor} from 'App/helpers/colors/colors';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {CssView} from 'App/platform/CssView';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {Text} from 'react-native';

type InputLabelProps = {
  label: string;
  /** Above the text; else it rests inside the empty field. */
  isRaised: boolean;
  isError?: boolean;
};

/** The name of a field, which makes room as soon as there is something to read or to type. */
export const InputLabel = ({label, isRaised, isError}: InputLabelProps) => {
  const styles = getStyles(useIsDarkMode());
  return (
    <CssView style={[styles.place, isRaised && styles.raised]}>
      <Text
        numberOfLines={1}
        style={[styles.label, isRaised && styles.raisedLabel, isError && styles.error]}
      >
        {label}
      </Text>
    </CssView>
  );
};

const RAISED_SCALE = 14 / 16;
/** What is drawn smaller has room for more letters. */
const RAISED_WIDTH = `${100 / RAISED_SCALE}%` as const;

const getStyles = themed(isDarkMode => ({
  place: {
    position: 'absolute',
    top: 7,
    left: 16,
    right: 16,
    pointerEvents: 'none',
    transformOrigin: 'top left',
    transform: [{translateY: 10}, {scale: 1}],
    transitionProperty: 'transform',
    transitionDuration: '200ms',
  },
  raised: {transform: [{translateY: 0}, {scale: RAISED_SCALE}]},
  label: {
    ...Fonts.type.base12,
    fontSize: 16,
    lineHeight: 20,
    color: isDarkMode ? Colors.darkSecondary : Colors.grey38,
  },
  raisedLabel: {width: RAISED_WIDTH, maxWidth: RAISED_WIDTH},
  error: {color: getErrorColor(isDarkMode)},
}));
