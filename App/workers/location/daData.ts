import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {LegalEntitySuggestion} from 'App/api/records/address';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {daDataActions} from 'App/store/daData';
import {stuffActions} from 'App/store/stuff';
import {call, delay, put} from 'typed-redux-saga';

type DaData = typeof daDataActions;

/** The register of banks names two things otherwise than the forms that they are for. */
const toSuggestion = ({value, bic, ...found}: LegalEntitySuggestion): LegalEntitySuggestion => ({
  ...found,
  name: found.name ?? value,
  ...(bic && {bik: bic}),
});

/** Waits for a short pause in the typing: only the last text is looked for. */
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

export function* getFullAddressSuggestions(
  api: Api,
  {query, locations, count, onSuccess, isJPDelivery}: ReturnType<DaData['fullAddressSuggestions']>,
) {
  const response = yield* call(
    api.getFullAddressSuggestions,
    query,
    locations,
    count,
    isJPDelivery,
  );
  if (response.ok && response.data) {
    yield* put(daDataActions.fullAddressSuggestionsSuccess(response.data));
    onSuccess?.(response.data.suggestions?.[0]);
  } else {
    yield* put(daDataActions.fullAddressSuggestionsFailure(response.problem));
  }
}

/** Finds everything about a saved address by its text. */
export function* getFullAddress(
  api: Api,
  {address, kladrId}: ReturnType<DaData['fullAddressRequest']>,
) {
  const response = yield* call(api.getFullAddressSuggestions, address, [{kladr_id: kladrId}]);
  const found = response.ok ? response.data?.suggestions?.[0] : undefined;
  if (found) {
    yield* put(daDataActions.fullAddressSuccess(found));
  } else {
    yield* put(
      stuffActions.showToastMessage({
        toastType: Constants.toastType.warning,
        text: 'Такого адреса нет в базе.',
      }),
    );
    yield* put(daDataActions.fullAddressFailure());
  }
}

export function* getAddress(api: Api, {coordinate}: ReturnType<DaData['addressRequest']>) {
  const response = yield* call(api.getAddress, coordinate);
  if (response.ok) {
    yield* put(daDataActions.addressSuccess(response.data ?? {}));
    // The user's own point, not that of the nearest house.
    yield* put(
      daDataActions.coordinateByAddressSuccess({
        geo_lat: String(coordinate.latitude),
        geo_lon: String(coordinate.longitude),
      }),
    );
  } else {
    yield* put(daDataActions.addressFailure());
  }
}

const sendIvuBadResponseFromGeo = ({status, problem, data}: ApiResponse, address: string) =>
  IvuAnalytics.geoAnswer([
    `status:${status}`,
    `problem:${problem}`,
    `response:${JSON.stringify(data)}`,
    `address:${address}`,
  ]);

export function* getCoordinateByAddress(
  api: Api,
  {address}: ReturnType<DaData['coordinateByAddressRequest']>,
) {
  const response = yield* call(api.getCoordinateByAddress, address);
  if (!response.ok || response.data?.geo_lat === 0 || response.data?.geo_lon === 0) {
    yield* call(sendIvuBadResponseFromGeo, response, address);
  }
  yield* put(
    response.ok
      ? daDataActions.coordinateByAddressSuccess(response.data ?? {})
      : daDataActions.coordinateByAddressFailure(),
  );
}
