import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type AwayPageProps = {
  title: string;
  /** The browser has refused to open the page. */
  isRefused?: boolean;
  onOpen: () => void;
  onCancel: () => void;
};

/** Stands in the app while the buyer is busy with a page outside it. */
export const AwayPage = ({title, isRefused, onOpen, onCancel}: AwayPageProps) => {
  const styles = getStyles(useIsDarkMode());
  return (
    <View style={styles.page} testID="awayPage">
      <FText style={styles.title} accessibilityRole="header">
        {title}
      </FText>
      <FText style={styles.text}>
        {isRefused ? 'Откройте её кнопкой' : 'Закончите там и\u00a0вернитесь сюда'}
      </FText>
      <Button
        title={isRefused ? 'Открыть' : 'Открыть ещё раз'}
        onPress={onOpen}
        style={styles.button}
      />
      <Button type="secondaryS" title="Отменить" onPress={onCancel} style={styles.button} />
    </View>
  );
};

const getStyles = themed(isDarkMode => ({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    padding: LAYOUT_INDENT,
    backgroundColor: isDarkMode ? Colors.grey87 : Colors.white,
  },
  title: {
    ...Fonts.type.bold20,
    textAlign: 'center',
    color: isDarkMode ? Colors.white : Colors.grey87,
  },
  text: {
    ...Fonts.type.base16,
    textAlign: 'center',
    marginBottom: 12,
    color: isDarkMode ? Colors.darkSecondary : Colors.grey66,
  },
  button: {width: '100%', maxWidth: 343},
}));
