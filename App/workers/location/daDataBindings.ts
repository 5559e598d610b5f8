import {daDataActions} from 'App/store/daData';
import {latest, loaded, ofUser} from 'App/workers/bindings';

const daData = loaded(() => import('./daData'));

export const daDataBindings = [
  ofUser(
    latest(daDataActions.getLegalEntitiesRequest, daData('getLegalEntities')),
    latest(
      daDataActions.fullAddressSuggestions,
      daData('getFullAddressSuggestions', daDataActions.fullAddressSuggestionsFailure),
    ),
    latest(daDataActions.addressRequest, daData('getAddress', daDataActions.addressFailure)),
  ),
];
