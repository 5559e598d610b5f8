import {daDataActions} from 'App/store/daData';
import {cancelOnSignOut, latest, latestPer, lazyWorkers} from 'App/workers/bindings';

const daData = lazyWorkers(() => import('./daData'));

export const daDataBindings = [
  cancelOnSignOut(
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
