import {useAppDispatch} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {stuffActions} from 'App/store/stuff';
import {FoundLegalEntities} from './FoundLegalEntities';

/** Finds a bank. The form that the server has composed says what takes it over. */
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
