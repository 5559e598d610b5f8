import {SearchField} from 'App/components/ui/fields/SearchField';
import {AppConfig} from 'App/config/AppConfig';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {locationActions} from 'App/store/location';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {useEffect, useRef, useState} from 'react';
import {type TextInput, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {CancelButton} from './BarButton';
import {type BarProps, bar} from './bar';

/** Searches cities; the screen reads the text from its `query` param. */
const CityListNavBarComponent = ({navigation}: BarProps) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const {top} = useSafeAreaInsets();
  const field = useRef<TextInput>(null);
  const [cityName, setCityName] = useState('');
  const [hasFocus, setHasFocus] = useState(false);
  const styles = getStyles(isDarkMode);

  const search = (name: string) => {
    // Without a name the server would answer with the city around the user, and that one would be chosen.
    if (name.trim().length >= AppConfig.charsCountForCitySearch) {
      dispatch(locationActions.cityRequest(name));
    }
  };
  const change = (name: string) => {
    navigation.setParams({query: name});
    if (name !== cityName) {
      search(name);
    }
    setCityName(name);
  };

  useRetryWhenOnline(() => search(cityName));

  useEffect(() => {
    const focus = () => field.current?.focus();
    if (deviceConfig.isIOS) {
      return navigation.addListener('transitionEnd', focus);
    }
    const timer = setTimeout(focus, TimeDelay.delay500);
    return () => clearTimeout(timer);
  }, [navigation]);

  return (
    <View style={[styles.bar, {paddingTop: top}]}>
      <View style={styles.row}>
        <SearchField
          ref={field}
          value={cityName}
          onChangeText={change}
          onClear={cityName && hasFocus ? () => change('') : undefined}
          onFocus={() => setHasFocus(true)}
          onBlur={() => setHasFocus(false)}
          withLens
          placeholder="Найти город"
          style={styles.field}
          testID="cityListInput"
        />
        <CancelButton onPress={() => navigation.goBack()} />
      </View>
    </View>
  );
};

export const CityListNavBar = bar(CityListNavBarComponent);

const getStyles = themed(isDarkMode => ({
  bar: {backgroundColor: isDarkMode ? Colors.grey87 : Colors.white},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: isDarkMode ? Colors.white10 : Colors.grey12,
  },
  field: {height: 48},
}));
