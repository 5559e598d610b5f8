import {FText} from 'App/components/ui/text/FText';
import {useAnnouncement} from 'App/helpers/hooks/useAnnouncement';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet} from 'react-native';

/** Says above a form's button what went wrong with no field in particular. */
export const FormMessage = ({message}: {message: string}) => {
  useAnnouncement(message);
  return message ? (
    <FText style={styles.message} accessibilityRole="alert" testID="formMessage">
      {message}
    </FText>
  ) : null;
};

const styles = StyleSheet.create({
  message: {...Fonts.type.base14, color: Colors.darkRed, marginVertical: 8},
});
