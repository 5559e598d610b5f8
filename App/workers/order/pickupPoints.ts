import type {Api} from 'App/api/Api';
import {toList} from 'App/helpers/server/answers';
import {getSelectedCityId} from 'App/store/location';
import {pickupPointActions} from 'App/store/order/pickupPoints';
import {tellFailure} from 'App/workers/tellFailure';
import {call, put, select} from 'typed-redux-saga';

type PickupPoints = typeof pickupPointActions;

export function* getPickupInfo(
  api: Api,
  {id, date}: ReturnType<PickupPoints['pickupInfoRequest']>,
) {
  const cityId = yield* select(getSelectedCityId);
  const {ok, data} = yield* call(api.getPickupInfo, id, cityId, date);
  yield* put(
    ok && data
      ? pickupPointActions.pickupInfoSuccess(data)
      : pickupPointActions.pickupInfoFailure(),
  );
}

export function* getSavedPickupPoints(
  api: Api,
  {settlementId}: ReturnType<PickupPoints['getSavedPickupPointsRequest']>,
) {
  const {ok, data} = yield* call(api.getSavedPickupPoints, settlementId);
  yield* put(
    ok
      ? pickupPointActions.getSavedPickupPointsSuccess(toList(data?.list))
      : pickupPointActions.getSavedPickupPointsFailure(),
  );
}

export function* deleteSavedPickupPoint(
  api: Api,
  {pointId}: ReturnType<PickupPoints['deleteSavedPickupPointRequest']>,
) {
  const response = yield* call(api.deleteSavedPickupPoint, pointId);
  if (response.ok) {
    yield* put(pickupPointActions.deleteSavedPickupPointSuccess(pointId));
  } else {
    yield* tellFailure(response, 'Не удалось удалить пункт выдачи. Попробуйте ещё раз');
  }
}

export function* viewedPickupPoint(
  api: Api,
  {ids}: ReturnType<PickupPoints['setViewedPickupPointRequest']>,
) {
  yield* call(api.viewedPickupPoint, ids);
}
