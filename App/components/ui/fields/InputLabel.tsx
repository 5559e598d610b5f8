import {useFontScale} from 'App/helpers/hooks/useFontScale';
import {CssView} from 'App/platform/CssView';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {Text} from 'react-native';

type InputLabelProps = {
  label: string;
  /** Whether the label is above the text. Otherwise it is inside the empty field. */
  isRaised: boolean;
  isError?: boolean;
  endButtonWidth?: number;
};

/** Floating label: moves up once the field is focused or filled. */
export const InputLabel = ({label, isRaised, isError, endButtonWidth = 0}: InputLabelProps) => {
  const styles = useStyles();
  const fontScale = useFontScale();
  const position = {
    right: EDGE + endButtonWidth,
    top: TOP * fontScale,
    transform: isRaised ? RAISED : [{translateY: RESTING_BELOW * fontScale}, {scale: 1}],
  };
  return (
    <CssView style={[styles.place, position]}>
      <Text
        numberOfLines={1}
        style={[styles.label, isRaised && styles.raisedLabel, isError && styles.error]}
      >
        {label}
      </Text>
    </CssView>
  );
};

const EDGE = 16;
const TOP = 7;
const RESTING_BELOW = 10;
const RAISED_SCALE = 14 / 16;
const RAISED = [{translateY: 0}, {scale: RAISED_SCALE}];
/** The raised label is scaled down, so it has space for more text. */
const RAISED_WIDTH = `${100 / RAISED_SCALE}%` as const;

const useStyles = themed(theme => ({
  place: {
    position: 'absolute',
    left: EDGE,
    pointerEvents: 'none',
    transformOrigin: 'top left',
    transitionProperty: 'transform',
    transitionDuration: '200ms',
  },
  label: {...Fonts.type.base12, fontSize: 16, lineHeight: 20, color: theme.textMuted},
  raisedLabel: {width: RAISED_WIDTH, maxWidth: RAISED_WIDTH},
  error: {color: theme.error},
}));
