import type {Api} from 'App/api/Api';
import type {City} from 'App/api/records/location';
import {getFormErrors} from 'App/helpers/server/errors';
import {catalogActions} from 'App/store/catalog';
import {
  getSelectedCityId,
  locationActions,
  selectedCity,
  selectIsOtherCity,
  selectRequestedCityId,
} from 'App/store/location';
import {draftUpdateActions, WITHOUT_DELIVERY} from 'App/store/order/draftUpdate';
import {selectCurrencyName, selectUser, userActions} from 'App/store/user';
import {cancelOnSignOut, latest, latestPer, latestSubmitted} from 'App/workers/bindings';
import {retryInBackground} from 'App/workers/retryInBackground';
import {isReconnectOrReturn, retryForever} from 'App/workers/retryWithBackoff';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put, select} from 'typed-redux-saga';

type Location = typeof locationActions;
type CityChange = ReturnType<Location['setCityRequest']>;

function* fetchCities(api: Api, name?: string) {
  const response = yield* call(api.getCity, name?.trim());
  if (!response.ok) {
    yield* put(locationActions.cityFailure(name));
  }
  return response;
}

function* searchCities(api: Api, name: string) {
  const response = yield* fetchCities(api, name);
  if (response.ok) {
    yield* put(locationActions.citySuccess(response.data?.items ?? [], name));
  }
}

/**
 * Detects the user's city and selects it, unless another city was requested in the meantime.
 * Retries after temporary failures, because the user sees no error.
 */
function* detectCity(api: Api) {
  const requestedId = yield* select(selectRequestedCityId);
  const response = yield* retryForever(() => fetchCities(api), isReconnectOrReturn);
  if (!response.ok) {
    // `fetchCities` has already ended the loading state.
    return;
  }
  if (yield* select(selectIsOtherCity, requestedId)) {
    // Only end the loading state, because another city was requested in the meantime.
    yield* put(locationActions.cityFailure());
    return;
  }
  const cities = response.data?.items ?? [];
  yield* put(locationActions.citySuccess(cities));
  const detectedId = cities[0]?.id;
  if (detectedId) {
    yield* put(userActions.setCityId(detectedId));
    yield* put(catalogActions.getOffersRequest());
  }
}

function* getCity(api: Api, {name}: ReturnType<Location['cityRequest']>) {
  yield* name ? searchCities(api, name) : detectCity(api);
}

function* getPopularCities(api: Api) {
  const response = yield* call(api.getCity, undefined, true);
  yield* put(
    response.ok
      ? locationActions.getPopularCitiesSuccess(response.data?.items ?? [])
      : locationActions.getPopularCitiesFailure(),
  );
}

/** Loads a city and selects it, unless another city was requested in the meantime. */
function* getCityById(api: ReadOnlyApi, {cityId}: ReturnType<Location['idCityRequest']>) {
  const currency = yield* select(selectCurrencyName);
  const response = yield* call(api.getCityById, cityId, currency);
  if (response.ok && !(yield* select(selectIsOtherCity, cityId))) {
    yield* put(locationActions.idCitySuccess(response.data ?? {}, cityId));
    yield* put(userActions.setCityId(cityId));
  } else {
    // Only end the loading state. The selected city stays.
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

function* loadCityName() {
  const user = yield* select(selectUser);
  const {id = user?.settlement_id, name} = yield* select(selectedCity);
  if (id && !name) {
    yield* put(locationActions.idCityRequest(id));
  }
}

function* clearDelivery(shouldKeepOrder?: boolean) {
  yield* put(catalogActions.clearItemsDelivery());
  if (!shouldKeepOrder) {
    // Also clear `isRemoteOrder`, which limits the order to the partners' items. The new city may
    // have delivery methods for the other items, too.
    const patch = {...WITHOUT_DELIVERY, shipments: null, isRemoteOrder: null};
    yield* put(draftUpdateActions.updateOrderData(patch));
  }
}

/**
 * Selects a city in the app, once the server has accepted it. With `setResponseCity`, stores the
 * city's record from the response instead of `city`.
 */
function* acceptCity(
  cityId: number,
  {city, doNotRefreshUser, setResponseCity, withoutCleanOrder}: CityChange,
  returnedCity: Partial<City> | undefined,
) {
  // Read the user only now, because at startup their data may have loaded during the request.
  const user = yield* select(selectUser);
  const previousId = (yield* select(getSelectedCityId)) ?? user?.settlement_id;
  if (cityId !== previousId) {
    yield* clearDelivery(withoutCleanOrder);
  }
  // In a response, some fields of the city are in the nested object `settlement_ext`.
  const {settlement_ext, ...record}: Partial<City> = (setResponseCity && returnedCity) || city;
  yield* put(
    locationActions.setCitySuccess({
      ...record,
      ...(setResponseCity && settlement_ext),
      id: cityId,
    }),
  );
  yield* put(userActions.setCityId(cityId));
  if (user && !doNotRefreshUser) {
    yield* put(userActions.userRequest());
  }
}

/** Selects a city, also on the server. Without an id, the server detects the city. */
function* setCity(api: Api, change: CityChange) {
  const {city, onSuccess, onFailure} = change;
  const user = yield* select(selectUser);
  const response = yield* call(api.setCity, city.id, user?.district_id);
  if (!response.ok) {
    yield* put(locationActions.setCityFailure());
    onFailure?.(getFormErrors(response));
    // The previous city stays. Shortly after startup, only its id may be known, so load its name.
    yield* loadCityName();
    return;
  }
  if (city.id) {
    yield* acceptCity(city.id, change, response.data);
  } else {
    yield* put(locationActions.cityRequest());
  }
  yield* put(catalogActions.getOffersRequest());
  onSuccess?.();
}

export const locationBindings = [
  // Requests without a name detect the user's city. A search for a city by name must not cancel
  // this detection.
  latestPer(locationActions.cityRequest, ({name}) => !name, getCity),
  latest(locationActions.getPopularCitiesRequest, getPopularCities),
  latest(locationActions.idCityRequest, retryInBackground(getCityById, {isAppWide: true})),
  latest(locationActions.geolocationCityRequest, getCityByGeolocation),
  // Cancel a pending change on sign-out. Otherwise the next user would get this city, and the order
  // address that `onSuccess` may set.
  cancelOnSignOut(latestSubmitted(locationActions.setCityRequest, setCity)),
];
