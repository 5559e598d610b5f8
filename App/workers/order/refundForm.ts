import type {Api} from 'App/api/Api';
import {getCounterpartyId, refundFormActions} from 'App/store/order/refundForm';
import {tellFailure} from 'App/workers/tellFailure';
import {call, put, select} from 'typed-redux-saga';

export function* getRefundLastData(
  api: Api,
  {counterpartyId}: ReturnType<typeof refundFormActions.lastRefundDataRequest>,
) {
  const {ok, data} = yield* call(api.getRefundLastBankData, counterpartyId);
  yield* put(
    ok
      ? refundFormActions.lastRefundDataSuccess(counterpartyId, data ?? {})
      : refundFormActions.lastRefundDataFailure(),
  );
}

export function* removeRefundFormData(api: Api) {
  const counterpartyId = yield* select(getCounterpartyId);
  const response = counterpartyId
    ? yield* call(api.clearRefundFormData, counterpartyId)
    : undefined;
  if (response && !response.ok) {
    yield* put(refundFormActions.clearFormFailure());
    yield* tellFailure(response, 'Не удалось удалить реквизиты. Попробуйте ещё раз');
  } else {
    yield* put(refundFormActions.clearFormSuccess());
  }
}
