import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';

type CityRowProps = {cityName?: string; onPress: () => void};

/** Where the order goes, and the way to another city. */
export const CityRow = ({cityName, onPress}: CityRowProps) => {
  const styles = getStyles(useIsDarkMode());
  return (
    <TouchableOpacity
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={cityName ? `Доставка в ${cityName}` : 'Выберите город'}
      testID="cityRow"
    >
      {cityName ? (
        <FText style={styles.text}>
          {'Доставка в '}
          <FText style={styles.city}>{cityName}</FText>
        </FText>
      ) : (
        <FText style={[styles.text, styles.city]}>Выберите город</FText>
      )}
    </TouchableOpacity>
  );
};

const getStyles = themed(isDarkMode => ({
  text: {...Fonts.type.bold20, color: isDarkMode ? Colors.white : Colors.grey87},
  city: {...Fonts.type.bold20, color: isDarkMode ? Colors.lightBlueSky : Colors.taviBlue},
}));
