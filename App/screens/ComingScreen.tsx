import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {AnyScreenProps} from 'App/navigation/screen';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

/** Stands in for every screen that is still to be built. */
const ComingScreen = ({navigation, route}: AnyScreenProps) => {
  const isDarkMode = useIsDarkMode();
  const styles = getStyles(isDarkMode);
  return (
    <View style={styles.page}>
      <FText style={styles.title}>Скоро здесь будет новая страница</FText>
      <FText style={[styles.name, isDarkMode && ApplicationStyles.darkGreyText]}>
        {route.name}
      </FText>
      {navigation.canGoBack() && (
        <Button
          type="secondaryM"
          title="Назад"
          onPress={() => navigation.goBack()}
          style={styles.button}
        />
      )}
    </View>
  );
};

export default ComingScreen;

const getStyles = themed(isDarkMode => ({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: isDarkMode ? Colors.grey87 : Colors.white,
  },
  title: {
    ...Fonts.type.bold16,
    textAlign: 'center',
    color: isDarkMode ? Colors.white : Colors.grey87,
  },
  name: {...Fonts.type.base12, marginTop: 8, color: Colors.grey38},
  button: {width: 208, marginTop: 32},
}));
