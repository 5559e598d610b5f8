import {useAppStore} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {COMPANY_SEARCH_TARGETS} from './companySearchTargets';
import {FoundLegalEntities} from './FoundLegalEntities';

/** Searches for a company by its name or tax number. `chosenFor` says where to store it. */
const LegalEntitiesSearchScreen = ({
  route: {params},
  navigation,
}: ScreenProps<'LegalEntitiesSearch'>) => {
  const {dispatch, getState} = useAppStore();
  const {choose, write} = COMPANY_SEARCH_TARGETS[params.chosenFor];
  return (
    <FoundLegalEntities
      navigation={navigation}
      category="party"
      query={params.query}
      onChoose={company => dispatch(choose(company, getState()))}
      onEnterManually={name => dispatch(write(name, getState()))}
    />
  );
};

export default LegalEntitiesSearchScreen;
