/*
 * Shows a message beside a retry button, both wired to the same `onRetry`, and replaces the
 * message while the device is offline.
 */
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

/** Stands where a part of the page failed to load, while the rest works. Tries again with the connection. */
export const FailedPart = ({text, onRetry}: {text: string; onRetry: () => void}) => {
  const styles = getStyles(useIsDarkMode());
  // One hook both receives the retry callback and tells whether the connection is missing. The
  // button stays usable offline, so a manual retry remains possible.
  const isOffline = useRetryWhenOnline(onRetry);
  return (
    <View style={styles.line}>
      <FText style={styles.text}>{isOffline ? 'Нет подключения к интернету' : text}</FText>
      <TouchableOpacity style={styles.button} onPress={onRetry} accessibilityRole="button">
        <FText style={styles.link}>Обновить</FText>
      </TouchableOpacity>
    </View>
  );
};

/**
 * `flex: 1` makes a long message wrap instead of pushing the button off the row.
 */
const getStyles = themed(isDarkMode => ({
  line: {flexDirection: 'row', alignItems: 'center', columnGap: 12},
  text: {...Fonts.type.base14, flex: 1, color: isDarkMode ? Colors.darkSecondary : Colors.grey38},
  button: {paddingVertical: 10},
  link: {...Fonts.type.bold14, color: isDarkMode ? Colors.lightBlueSky : Colors.taviBlue},
}));
