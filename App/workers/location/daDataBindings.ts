import {daDataActions} from 'App/store/daData';
import {latest, latestPer, loaded, ofUser} from 'App/workers/bindings';

const daData = loaded(() => import('./daData'));

export const daDataBindings = [
  ofUser(
    latestPer(
      daDataActions.getLegalEntitiesRequest,
      ({category}) => category,
      daData('getLegalEntities', ({category}) => daDataActions.getLegalEntitiesFailure(category)),
    ),
    latest(
      daDataActions.fullAddressSuggestions,
      daData('getFullAddressSuggestions', daDataActions.fullAddressSuggestionsFailure),
    ),
    latest(daDataActions.addressRequest, daData('getAddress', daDataActions.addressFailure)),
  ),
];
