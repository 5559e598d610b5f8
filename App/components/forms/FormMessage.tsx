import {FText} from 'App/components/ui/text/FText';
import {useAnnouncement} from 'App/helpers/hooks/useAnnouncement';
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
  const styles = useStyles();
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

const useStyles = themed(theme => ({
  message: {...Fonts.type.base14, color: theme.error, marginVertical: 8},
  room: {height: Fonts.type.base14.lineHeight + 16},
}));
