import {Gradient} from 'App/components/ui/images/Gradient';
import {deviceConfig} from 'App/config/deviceConfig';
import {useTheme} from 'App/theme/theme';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';

const START = {x: 0, y: 0};
const END = {x: deviceConfig.isIOS ? 1 : 0.8, y: 0};

type DescriptionFadeOutProps = {
  /** Background colour of the text as `#RRGGBB`. By default, the background of the page. */
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
};

/** Fades out the end of a clipped text. Render it after the text, in the same container. */
export const DescriptionFadeOut = ({backgroundColor, style}: DescriptionFadeOutProps) => {
  const pageBackground = useTheme().background;
  const color = backgroundColor ?? pageBackground;
  return (
    <Gradient colors={[`${color}00`, color]} start={START} end={END} style={[styles.fade, style]} />
  );
};

const styles = StyleSheet.create({
  fade: {position: 'absolute', right: 0, bottom: 0, width: 56, height: 20, pointerEvents: 'none'},
});
