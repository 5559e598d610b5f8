import {useAppDispatch} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {stuffActions} from 'App/store/stuff';
import {FoundLegalEntities} from './FoundLegalEntities';

/**
 * Bank search. The `actions` come from the server-composed form, and store the selected bank there.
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
