import type {Api} from 'App/api/Api';
import type {City} from 'App/api/records/location';
import {getFormErrors} from 'App/helpers/server/errors';
import {catalogActions} from 'App/store/catalog';
import {
  getSelectedCityId,
  locationActions,
  selectedCity,
  selectIsOtherCity,
  selectWantedCityId,
} from 'App/store/location';
import {draftUpdateActions, WITHOUT_DELIVERY} from 'App/store/order/draftUpdate';
import {selectCurrencyName, selectUser, userActions} from 'App/store/user';
import {cancelOnSignOut, latest, latestPer, latestSubmitted} from 'App/workers/bindings';
import {retryInBackground} from 'App/workers/retryInBackground';
import {isReconnectOrReturn, retryForever} from 'App/workers/retryWithBackoff';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put, select} from 'typed-redux-saga';

type Location = typeof locationActions;

function* getCity(api: Api, {name}: ReturnType<Location['cityRequest']>) {
  const before = yield* select(selectWantedCityId);
  const find = function* () {
    const found = yield* call(api.getCity, name?.trim());
    if (!found.ok) {
      yield* put(locationActions.cityFailure(name));
    }
    return found;
  };
  // Who looks for a city sees that it has failed; where a new buyer is, nobody else asks.
  const response = name ? yield* find() : yield* retryForever(find, isReconnectOrReturn);
  if (!response.ok) {
    return;
  }
  if (!name && (yield* select(selectIsOtherCity, before))) {
    yield* put(locationActions.cityFailure());
    return;
  }
  const cities = response.data?.items ?? [];
  yield* put(locationActions.citySuccess(cities, name));
  // What a search finds is an offer; only a detected city becomes the user's.
  const detectedId = name ? undefined : cities[0]?.id;
  if (detectedId) {
    yield* put(userActions.setCityId(detectedId));
    yield* put(catalogActions.getOffersRequest());
  }
}

function* getPopularCities(api: Api) {
  const response = yield* call(api.getCity, undefined, true);
  yield* put(
    response.ok
      ? locationActions.getPopularCitiesSuccess(response.data?.items ?? [])
      : locationActions.getPopularCitiesFailure(),
  );
}

function* getCityById(api: ReadOnlyApi, {cityId}: ReturnType<Location['idCityRequest']>) {
  const currency = yield* select(selectCurrencyName);
  const response = yield* call(api.getCityById, cityId, currency);
  if (response.ok && !(yield* select(selectIsOtherCity, cityId))) {
    yield* put(locationActions.idCitySuccess(response.data ?? {}, cityId));
    yield* put(userActions.setCityId(cityId));
  } else {
    yield* put(locationActions.idCityFailure());
  }
}

function* getCityByGeolocation(
  api: Api,
  {longitude, latitude}: ReturnType<Location['geolocationCityRequest']>,
) {
  const response = yield* call(api.getCityByGeolocation, latitude, longitude);
  yield* put(
    response.ok
      ? locationActions.geolocationCitySuccess(response.data?.items?.[0])
      : locationActions.geolocationCityFailure(),
  );
}

function* setCity(
  api: Api,
  {
    city,
    doNotRefreshUser,
    setResponseCity,
    withoutCleanOrder,
    onSuccess,
    onFailure,
  }: ReturnType<Location['setCityRequest']>,
) {
  const known = yield* select(selectUser);
  const response = yield* call(api.setCity, city.id, known?.district_id);
  if (!response.ok) {
    yield* put(locationActions.setCityFailure());
    onFailure?.(getFormErrors(response));
    // The server has him where he was: what is still unknown of that city can be read.
    const user = yield* select(selectUser);
    const {id = user?.settlement_id, name} = yield* select(selectedCity);
    if (id && !name) {
      yield* put(locationActions.idCityRequest(id));
    }
    return;
  }
  // At the start the city is asked for just before its user is there.
  const user = yield* select(selectUser);
  if (city.id) {
    const before = (yield* select(getSelectedCityId)) ?? user?.settlement_id;
    if (city.id !== before) {
      yield* put(catalogActions.clearItemsDelivery());
      if (!withoutCleanOrder) {
        // The other goods may get there, too.
        const patch = {...WITHOUT_DELIVERY, shipments: null, isRemoteOrder: null};
        yield* put(draftUpdateActions.updateOrderData(patch));
      }
    }
    const {settlement_ext, ...record}: Partial<City> = (setResponseCity && response.data) || city;
    yield* put(
      locationActions.setCitySuccess({
        ...record,
        ...(setResponseCity && settlement_ext),
        id: city.id,
      }),
    );
    yield* put(userActions.setCityId(city.id));
    if (user && !doNotRefreshUser) {
      yield* put(userActions.userRequest());
    }
  } else {
    yield* put(locationActions.cityRequest());
  }
  yield* put(catalogActions.getOffersRequest());
  onSuccess?.();
}

export const locationBindings = [
  // A search doesn't stop the look for the city of a new buyer.
  latestPer(locationActions.cityRequest, ({name}) => !name, getCity),
  latest(locationActions.getPopularCitiesRequest, getPopularCities),
  latest(locationActions.idCityRequest, retryInBackground(getCityById, {isOfApp: true})),
  latest(locationActions.geolocationCityRequest, getCityByGeolocation),
  // The next user gets neither the city of the one before nor the address that came with it.
  cancelOnSignOut(latestSubmitted(locationActions.setCityRequest, setCity)),
];
