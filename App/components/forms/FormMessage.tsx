import {FText} from 'App/components/ui/text/FText';
import {getErrorColor} from 'App/helpers/colors/colors';
import {useAnnouncement} from 'App/helpers/hooks/useAnnouncement';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

/** Says above a form's button what went wrong with no field in particular. */
export const FormMessage = ({message}: {message: string}) => {
  const styles = getStyles(useIsDarkMode());
  useAnnouncement(message);
  return message ? (
    <FText style={styles.message} accessibilityRole="alert" testID="formMessage">
      {message}
    </FText>
  ) : null;
};

const getStyles = themed(isDarkMode => ({
  message: {...Fonts.type.base14, color: getErrorColor(isDarkMode), marginVertical: 8},
}));
