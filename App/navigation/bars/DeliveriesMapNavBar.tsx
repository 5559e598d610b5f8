import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectCityLabel} from 'App/store/location';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';
import {BackButton} from './BarButton';
import {BarRow} from './BarRow';
import type {BarProps} from './bar';

export const DeliveriesMapNavBar = ({navigation}: BarProps) => {
  const styles = useStyles();
  const label = useAppSelector(selectCityLabel);

  const goBack = () => {
    navigation.goBack();
    IvuAnalytics.checkoutPickupPointScreenClose();
  };

  return (
    <BarRow>
      <BackButton onPress={goBack} testID="headerBack-deliveriesMap" />
      <TouchableOpacity
        onPress={() => getInstance()?.navigate('CityList')}
        style={styles.city}
        accessibilityRole="button"
        accessibilityLabel={label}
      >
        <FText numberOfLines={1} style={styles.name} testID="cityName">
          {label}
        </FText>
      </TouchableOpacity>
    </BarRow>
  );
};

const useStyles = themed(theme => ({
  city: {flex: 1, marginLeft: 16, marginRight: 40},
  name: {...Fonts.type.bold16, color: theme.accent, textAlign: 'center'},
}));
