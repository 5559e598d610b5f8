import type {Api} from 'App/api/Api';
import {toList} from 'App/helpers/server/coerce';
import {isOutcomeUnknown} from 'App/helpers/server/errors';
import {getSelectedCityId} from 'App/store/location';
import {pickupPointActions} from 'App/store/order/pickupPoints';
import {restartOnChange} from 'App/workers/mutations';
import {showFailure} from 'App/workers/showFailure';
import {call, put, select} from 'typed-redux-saga';

const NOT_FOUND = 404;

type PickupPoints = typeof pickupPointActions;

export function* getPickupInfo(
  api: Api,
  {id, date}: ReturnType<PickupPoints['pickupInfoRequest']>,
) {
  const cityId = yield* select(getSelectedCityId);
  const {ok, status, data} = yield* call(api.getPickupInfo, id, cityId, date);
  if (ok && data) {
    yield* put(pickupPointActions.pickupInfoSuccess(data));
  } else {
    // Status 404 is no failure: for some partners' points, only the list has details.
    yield* put(
      status === NOT_FOUND
        ? pickupPointActions.pickupInfoSuccess({id})
        : pickupPointActions.pickupInfoFailure(),
    );
  }
}

export function* getSavedPickupPoints(
  api: Api,
  {settlementId}: ReturnType<PickupPoints['getSavedPickupPointsRequest']>,
) {
  const {ok, data} = yield* restartOnChange(
    () => call(api.getSavedPickupPoints, settlementId),
    pickupPointActions.deleteSavedPickupPointSuccess.type,
  );
  yield* put(
    ok
      ? pickupPointActions.getSavedPickupPointsSuccess(toList(data?.list))
      : pickupPointActions.getSavedPickupPointsFailure(),
  );
}

/** Checks in the city's list whether the point was deleted, because the response was lost. */
function* isGone(api: Api, pointId: number) {
  const cityId = yield* select(getSelectedCityId);
  const {ok, data} = yield* call(api.getSavedPickupPoints, cityId);
  return ok && !toList(data?.list).some(({id}) => id === pointId);
}

export function* deleteSavedPickupPoint(
  api: Api,
  {pointId}: ReturnType<PickupPoints['deleteSavedPickupPointRequest']>,
) {
  const response = yield* call(api.deleteSavedPickupPoint, pointId);
  if (response.ok || (isOutcomeUnknown(response) && (yield* isGone(api, pointId)))) {
    yield* put(pickupPointActions.deleteSavedPickupPointSuccess(pointId));
  } else {
    yield* showFailure(response, 'Не удалось удалить пункт выдачи. Попробуйте ещё раз');
  }
}

export function* viewedPickupPoint(
  api: Api,
  {ids}: ReturnType<PickupPoints['setViewedPickupPointRequest']>,
) {
  yield* call(api.viewedPickupPoint, ids);
}
