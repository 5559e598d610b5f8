import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {daDataActions, type PlaceInput} from 'App/store/daData';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {AddressSearch} from './AddressSearch';

/** Address search. The map screen underneath shows the result. */
const SearchAddressScreen = ({navigation, route}: ScreenProps<'SearchAddress'>) => {
  const dispatch = useAppDispatch();
  const lookUp = (input: PlaceInput) => {
    dispatch(daDataActions.addressRequest(input));
    navigation.goBack();
  };
  return (
    <ScrollPage contentContainerStyle={ApplicationStyles.formColumn} keyboardDismissMode="on-drag">
      <AddressSearch
        label="Адрес"
        initial={route.params.query}
        onChoose={suggestion => lookUp({suggestion})}
        onUnknown={unknown => lookUp({unknown})}
      />
    </ScrollPage>
  );
};

export default SearchAddressScreen;
