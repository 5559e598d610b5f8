import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {ScreenProps} from 'App/navigation/screen';
import {daDataActions, type PlaceWish} from 'App/store/daData';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {ScrollView} from 'react-native';
import {AddressSearch} from './AddressSearch';

/** Where the order should go, in words. The map below shows it. */
const SearchAddressScreen = ({navigation, route}: ScreenProps<'SearchAddress'>) => {
  const dispatch = useAppDispatch();
  const look = (wish: PlaceWish) => {
    dispatch(daDataActions.addressRequest(wish));
    navigation.goBack();
  };
  return (
    <ScrollView
      style={useIsDarkMode() ? ApplicationStyles.darkBackground : ApplicationStyles.whiteBackground}
      contentContainerStyle={ApplicationStyles.formColumn}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
    >
      <AddressSearch
        label="Адрес"
        initial={route.params.query}
        onChoose={suggestion => look({suggestion})}
        onUnknown={unknown => look({unknown})}
      />
    </ScrollView>
  );
};

export default SearchAddressScreen;
