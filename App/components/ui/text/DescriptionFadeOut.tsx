import {Gradient} from 'App/components/ui/images/Gradient';
import {deviceConfig} from 'App/config/deviceConfig';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';

const START = {x: 0, y: 0};
const END = {x: deviceConfig.isIOS ? 1 : 0.8, y: 0};
const LIGHT = [Colors.white0, Colors.white];
const DARK = [Colors.transporentBlack, Colors.grey87];

/** Lets the end of a clipped text fade away. Stands last beside the text in its container. */
export const DescriptionFadeOut = ({style}: {style?: StyleProp<ViewStyle>}) => {
  const isDarkMode = useIsDarkMode();
  return (
    <Gradient
      colors={isDarkMode ? DARK : LIGHT}
      start={START}
      end={END}
      style={[styles.fade, style]}
    />
  );
};

const styles = StyleSheet.create({
  fade: {position: 'absolute', right: 0, bottom: 0, width: 56, height: 20, pointerEvents: 'none'},
});
