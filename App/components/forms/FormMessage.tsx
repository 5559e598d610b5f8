import {FText} from 'App/components/ui/text/FText';
import {getErrorColor} from 'App/helpers/colors/colors';
import {useAnnouncement} from 'App/helpers/hooks/useAnnouncement';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type FormMessageProps = {
  message: string;
  /** For a button that scrolls with the form: it doesn't move away from under the finger. */
  hasOwnRoom?: boolean;
};

/** Says above a form's button what went wrong with no field in particular. */
export const FormMessage = ({message, hasOwnRoom}: FormMessageProps) => {
  const styles = getStyles(useIsDarkMode());
  useAnnouncement(message);
  if (!message) {
    return hasOwnRoom ? <View style={styles.room} /> : null;
  }
  return (
    <FText style={styles.message} accessibilityRole="alert" testID="formMessage">
      {message}
    </FText>
  );
};

const getStyles = themed(isDarkMode => ({
  message: {...Fonts.type.base14, color: getErrorColor(isDarkMode), marginVertical: 8},
  room: {height: Fonts.type.base14.lineHeight + 16},
}));
