import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {AddressSuggestion, LegalEntitySuggestion} from 'App/api/records/address';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {toList, withoutNulls} from 'App/helpers/server/coerce';
import type {LatLon} from 'App/platform/map/markers';
import {daDataActions, type FoundPlace, type PlaceInput} from 'App/store/daData';
import {stuffActions} from 'App/store/stuff';
import {call, delay, put, type SagaGenerator} from 'typed-redux-saga';

type DaData = typeof daDataActions;
/** Decimal numbers, usually as strings. */
type Coordinate = {geo_lat?: number | string | null; geo_lon?: number | string | null};

const NOT_FOUND = 404;

/** Renames two fields to the names that the forms use. */
const toSuggestion = ({value, bic, ...found}: LegalEntitySuggestion): LegalEntitySuggestion => ({
  ...found,
  name: found.name ?? value,
  ...(bic && {bik: bic}),
});

/** Waits for a short pause in typing, so that only the last text is searched for. */
export function* getLegalEntities(
  api: Api,
  {query, category}: ReturnType<DaData['getLegalEntitiesRequest']>,
) {
  yield* delay(TimeDelay.delay200);
  const {ok, data} = yield* call(api.getLegalEntities, query, category);
  yield* put(
    ok
      ? daDataActions.getLegalEntitiesSuccess((data?.items ?? []).map(toSuggestion), category)
      : daDataActions.getLegalEntitiesFailure(category),
  );
}

/** Waits for a short pause in typing, so that only the last text is searched for. */
export function* getFullAddressSuggestions(
  api: Api,
  {query, kladrId, isStreetOnly}: ReturnType<DaData['fullAddressSuggestions']>,
) {
  yield* delay(TimeDelay.delay300);
  const {ok, data} = yield* call(
    api.getFullAddressSuggestions,
    query,
    kladrId ? [{kladr_id: kladrId}] : [],
    undefined,
    isStreetOnly,
  );
  yield* put(
    ok
      ? daDataActions.fullAddressSuggestionsSuccess(toList(withoutNulls(data?.suggestions)))
      : daDataActions.fullAddressSuggestionsFailure(),
  );
}

const toPoint = ({geo_lat, geo_lon}: Coordinate): LatLon | undefined => {
  const [lat, lon] = [Number(geo_lat), Number(geo_lon)];
  return lat && lon ? {lat, lon} : undefined;
};

const sendIvuBadResponseFromGeo = ({status, problem, data}: ApiResponse, address: string) =>
  IvuAnalytics.geoAnswer([
    `status:${status}`,
    `problem:${problem}`,
    `response:${JSON.stringify(data)}`,
    `address:${address}`,
  ]);

function* findPoint(api: Api, address: string) {
  const response = yield* call(api.getCoordinateByAddress, address);
  const point = response.ok ? toPoint(response.data ?? {}) : undefined;
  if (!point) {
    yield* call(sendIvuBadResponseFromGeo, response, address);
  }
  return point;
}

/**
 * Adds the coordinates to a suggestion. The server sends them only if a search asks for a single
 * address.
 */
function* addCoordinates(api: Api, suggestion: AddressSuggestion): SagaGenerator<FoundPlace> {
  const {unrestricted_value: text = '', data = {}} = suggestion;
  const coordinates = toPoint(data);
  if (coordinates) {
    return {suggestion, point: coordinates};
  }
  // Search only in the address's own town. DaData has one field for cities and one for villages.
  const town = data.city_kladr_id ?? data.settlement_kladr_id;
  const places = town ? [{kladr_id: town}] : [];
  const response = yield* call(api.getFullAddressSuggestions, text, places, 1);
  const [found] = (response.ok && withoutNulls(response.data?.suggestions)) || [];
  // Accept only the same address, because another town may have a street with this name.
  const completed = found?.unrestricted_value === text ? found : suggestion;
  const point = toPoint(completed.data ?? {}) ?? (yield* findPoint(api, text));
  return {suggestion: completed, point};
}

/** Finds the address of a point on the map. Returns undefined if the request fails. */
function* findAddress(api: Api, point: LatLon): SagaGenerator<FoundPlace | undefined> {
  const {ok, status, data} = yield* call(api.getAddress, {
    latitude: point.lat,
    longitude: point.lon,
  });
  if (!ok && status !== NOT_FOUND) {
    return undefined;
  }
  const suggestion = ok && data?.unrestricted_value ? withoutNulls(data) : undefined;
  // Return the point that the user has selected, not the point of the nearest house.
  return {point, suggestion};
}

/**
 * Finds an address that the user has typed. If DaData doesn't know the address, shows a message and
 * returns it as `unknown`. Returns undefined if the request fails.
 */
function* searchAddress(
  api: Api,
  {text, kladrId}: Extract<PlaceInput, {text: string}>,
): SagaGenerator<FoundPlace | undefined> {
  const {ok, data} = yield* call(api.getFullAddressSuggestions, text, [{kladr_id: kladrId}]);
  if (!ok) {
    return undefined;
  }
  const [found] = toList(withoutNulls(data?.suggestions));
  if (found) {
    return yield* addCoordinates(api, found);
  }
  yield* put(
    stuffActions.showToastMessage({
      toastType: Constants.toastType.warning,
      text: 'Такого адреса нет в базе.',
    }),
  );
  return {unknown: text};
}

/**
 * Finds the address of a point on the map, or the coordinates of an address. Returns undefined if
 * the request fails.
 */
function* findPlace(api: Api, input: PlaceInput): SagaGenerator<FoundPlace | undefined> {
  if ('unknown' in input) {
    // DaData doesn't know this address, so there are no coordinates to look up.
    return input;
  }
  if ('suggestion' in input) {
    return yield* addCoordinates(api, input.suggestion);
  }
  if ('point' in input) {
    return yield* findAddress(api, input.point);
  }
  return yield* searchAddress(api, input);
}

export function* getAddress(api: Api, {input}: ReturnType<DaData['addressRequest']>) {
  const place = yield* findPlace(api, input);
  yield* put(place ? daDataActions.addressSuccess(place) : daDataActions.addressFailure());
}
