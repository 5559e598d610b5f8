import {SearchField} from 'App/components/ui/fields/SearchField';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import type {DeliveryRoutes} from 'App/navigation/routes';
import {themed} from 'App/theme/themed';
import {useEffect, useRef, useState} from 'react';
import {type TextInput, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {CancelButton} from './BarButton';
import type {BarProps} from './bar';

/** The screen reads the typed text from its `query` param. */
export const CityListNavBar = ({navigation, route}: BarProps) => {
  const {top} = useSafeAreaInsets();
  const field = useRef<TextInput>(null);
  const {query = ''} = (route.params ?? {}) as DeliveryRoutes['CityList'];
  const [hasFocus, setHasFocus] = useState(false);
  const styles = useStyles();

  const change = (text: string) => navigation.setParams({query: text});

  // Focus the field once the screen has opened. On iOS, a keyboard that opens during the transition
  // makes both animations stutter.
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
          value={query}
          onChangeText={change}
          onClear={query && hasFocus ? () => change('') : undefined}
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

const useStyles = themed(theme => ({
  bar: {backgroundColor: theme.background},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: theme.barBorder,
  },
  field: {height: 48},
}));
