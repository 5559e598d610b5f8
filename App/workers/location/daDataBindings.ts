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
    latest(daDataActions.fullAddressSuggestions, daData('getFullAddressSuggestions')),
    latest(daDataActions.fullAddressRequest, daData('getFullAddress')),
    latest(daDataActions.addressRequest, daData('getAddress')),
    latest(daDataActions.coordinateByAddressRequest, daData('getCoordinateByAddress')),
  ),
];
