import {FIXED_SIZE, SkeletonUnit} from 'App/components/ui/skeletons/SkeletonUnit';
import {FText} from 'App/components/ui/text/FText';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';

type CityRowProps = {
  cityName?: string;
  isPending?: boolean;
  onPress: () => void;
};

export const CityRow = ({cityName, isPending, onPress}: CityRowProps) => {
  const styles = useStyles();
  const invitation = isPending ? 'Город' : 'Выберите город';
  return (
    <TouchableOpacity
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={cityName ? `Доставка в ${cityName}` : invitation}
      testID="cityRow"
    >
      {cityName ? (
        <FText style={styles.text}>
          {'Доставка в '}
          <FText style={styles.city}>{cityName}</FText>
        </FText>
      ) : isPending ? (
        <SkeletonUnit height={Fonts.type.bold20.lineHeight} style={styles.awaited} />
      ) : (
        <FText style={styles.invitation}>{invitation}</FText>
      )}
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  text: {...Fonts.type.bold20, color: theme.text},
  city: {...Fonts.type.bold20, color: theme.accent},
  invitation: {...Fonts.type.bold20, color: theme.isDarkMode ? Colors.white : Colors.taviBlue},
  awaited: {...FIXED_SIZE, width: '60%', marginTop: 0},
}));
