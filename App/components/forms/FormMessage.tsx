import {FText} from 'App/components/ui/text/FText';
import {useAnnouncement} from 'App/helpers/hooks/useAnnouncement';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type FormMessageProps = {
  message: string;
  /**
   * Reserves space for the message, so that a button below doesn't shift when the message appears.
   * Only needed if the button scrolls with the form.
   */
  reservesSpace?: boolean;
};

/** Error above the button of a form, for problems that belong to no field. */
export const FormMessage = ({message, reservesSpace}: FormMessageProps) => {
  const styles = useStyles();
  useAnnouncement(message);
  if (!message) {
    return reservesSpace ? <View style={styles.placeholder} /> : null;
  }
  return (
    <FText style={styles.message} accessibilityRole="alert" testID="formMessage">
      {message}
    </FText>
  );
};

const useStyles = themed(theme => ({
  message: {...Fonts.type.base14, color: theme.error, marginVertical: 8},
  placeholder: {height: Fonts.type.base14.lineHeight + 16},
}));
