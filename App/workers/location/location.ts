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
  // A failed search is shown to the user, who can repeat it. A new user's city is detected
  // automatically, so the app has to retry.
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
  // Cities found by a search are only suggestions. A detected city is selected automatically.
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
  const currentUser = yield* select(selectUser);
  const response = yield* call(api.setCity, city.id, currentUser?.district_id);
  if (!response.ok) {
    yield* put(locationActions.setCityFailure());
    onFailure?.(getFormErrors(response));
    // The server still has the previous city, so load that city's details if they are missing.
    const user = yield* select(selectUser);
    const {id = user?.settlement_id, name} = yield* select(selectedCity);
    if (id && !name) {
      yield* put(locationActions.idCityRequest(id));
    }
    return;
  }
  // Read the user again, because at startup they load while this request is pending.
  const user = yield* select(selectUser);
  if (city.id) {
    const before = (yield* select(getSelectedCityId)) ?? user?.settlement_id;
    if (city.id !== before) {
      yield* put(catalogActions.clearItemsDelivery());
      if (!withoutCleanOrder) {
        // Also reset which items are ordered, because the remaining ones may be available in the
        // new city.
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
  // A search must not cancel the detection of a new user's city.
  latestPer(locationActions.cityRequest, ({name}) => !name, getCity),
  latest(locationActions.getPopularCitiesRequest, getPopularCities),
  latest(locationActions.idCityRequest, retryInBackground(getCityById, {isOfApp: true})),
  latest(locationActions.geolocationCityRequest, getCityByGeolocation),
  // Cancel changes on sign-out, so that the next user gets neither the previous user's city nor
  // their address.
  cancelOnSignOut(latestSubmitted(locationActions.setCityRequest, setCity)),
];
