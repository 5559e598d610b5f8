import {useAppDispatch} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {stuffActions} from 'App/store/stuff';
import {FoundLegalEntities} from './FoundLegalEntities';

/**
 * Bank search for a server-driven form. The form passes the `actions` that store the selected bank
 * in it.
 */
const BankSearchScreen = ({route: {params}, navigation}: ScreenProps<'DaDataSearch'>) => {
  const dispatch = useAppDispatch();
  return (
    <FoundLegalEntities
      navigation={navigation}
      category="bank"
      query={params.query}
      onChoose={bank => dispatch(stuffActions.customAction(params.actions ?? [], bank))}
    />
  );
};

export default BankSearchScreen;
