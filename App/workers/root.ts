import type {Api} from 'App/api/Api';
import {daDataActions} from 'App/store/daData';
import {developerActions} from 'App/store/developer';
import {itemStatusActions} from 'App/store/itemStatus';
import {locationActions} from 'App/store/location';
import {notificationsActions} from 'App/store/notifications';
import {settingsActions} from 'App/store/settings';
import {all, spawn} from 'typed-redux-saga';
import {type Binding, every, latest, queued} from './bindings';
import {
  getAddress,
  getCoordinateByAddress,
  getFullAddress,
  getFullAddressSuggestions,
  getLegalEntities,
} from './daData';
import {
  changeUserIp,
  getBaseUrl,
  getServers,
  setABSegment,
  setCookie,
  setGetParameter,
  setNewHeader,
  setRefundServiceUrl,
  setTestServer,
  setUserAgent,
  setVersion,
} from './developer';
import {itemStatusClear, requestItemStatus} from './itemStatus';
import {getCity, getCityByGeolocation, getCityById, getPopularCities, setCity} from './location';
import {changeSubscription, getSubscriptions} from './notifications';

/** Which worker answers which action, one line each. */
const bindings: Binding[] = [
  latest(locationActions.cityRequest, getCity),
  latest(locationActions.getPopularCitiesRequest, getPopularCities),
  latest(locationActions.idCityRequest, getCityById),
  latest(locationActions.geolocationCityRequest, getCityByGeolocation),
  latest(locationActions.setCityRequest, setCity),

  every(itemStatusActions.itemStatusRequest, requestItemStatus),
  every(itemStatusActions.clearItemStatusList, itemStatusClear),

  latest(daDataActions.getLegalEntitiesRequest, getLegalEntities),
  latest(daDataActions.fullAddressSuggestions, getFullAddressSuggestions),
  latest(daDataActions.fullAddressRequest, getFullAddress),
  latest(daDataActions.addressRequest, getAddress),
  latest(daDataActions.coordinateByAddressRequest, getCoordinateByAddress),

  latest(notificationsActions.subscriptionsRequest, getSubscriptions),
  // One after the other: a refusal must turn back its own switch.
  queued(notificationsActions.subscriptionsChangeRequest, changeSubscription),

  latest(developerActions.baseUrlRequest, getBaseUrl),
  latest(developerActions.changeUserIp, changeUserIp),
  latest(developerActions.setCookie, setCookie),
  latest(developerActions.setUserAgent, setUserAgent),
  latest(settingsActions.setTestServer, setTestServer),
  latest(settingsActions.setRefundServiceUrl, setRefundServiceUrl),
  latest(settingsActions.setGetParameter, setGetParameter),
  latest(settingsActions.setNewHeader, setNewHeader),
  latest(settingsActions.setVersion, setVersion),
  latest(settingsActions.setABSegment, setABSegment),
  latest(settingsActions.serversRequest, getServers),
];

/** The server, or the sample shop. Written so that a build holds only the one that it uses. */
const api: Api =
  process.env.EXPO_PUBLIC_USE_FIXTURES === '1'
    ? require('App/fixtures/FixtureApi').FixtureApi
    : require('App/api/Api').Api;

export function* root() {
  yield* all(bindings.map(binding => spawn(binding, api)));
}
