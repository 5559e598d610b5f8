import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {ScreenProps} from 'App/navigation/screen';
import {KeyboardScrollView} from 'App/platform/keyboard';
import {daDataActions, type PlaceWish} from 'App/store/daData';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {AddressSearch} from './AddressSearch';

/** Where the order should go, in words. The map below shows it. */
const SearchAddressScreen = ({navigation, route}: ScreenProps<'SearchAddress'>) => {
  const dispatch = useAppDispatch();
  const look = (wish: PlaceWish) => {
    dispatch(daDataActions.addressRequest(wish));
    navigation.goBack();
  };
  return (
    <KeyboardScrollView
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
    </KeyboardScrollView>
  );
};

export default SearchAddressScreen;
