import type {Api} from 'App/api/Api';
import {trademarkActions} from 'App/store/trademarks';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put} from 'typed-redux-saga';

type Actions = typeof trademarkActions;

/** Returns the server's value for all brands (0), only exclusive ones (1), or all others (2). */
const toExclusiveFilter = (isExclusive?: boolean): 0 | 1 | 2 => {
  if (isExclusive === undefined) {
    return 0;
  }
  return isExclusive ? 1 : 2;
};

export function* getTrademarks(
  api: Api,
  {page, isExclusive, name}: ReturnType<Actions['trademarksRequest']>,
) {
  const exclusive = toExclusiveFilter(isExclusive);
  const {ok, data} = yield* call(api.getTrademarks, exclusive, name, page);
  yield* put(
    ok
      ? trademarkActions.trademarksSuccess({page, name, data: data?.trademarks ?? []})
      : trademarkActions.trademarksFailure(name),
  );
}

export function* getOurTrademarks(api: Api) {
  const {ok, data} = yield* call(api.getOurTrademarks);
  yield* put(
    ok
      ? trademarkActions.ourTrademarksSuccess(data?.trademarks ?? [])
      : trademarkActions.ourTrademarksFailure(),
  );
}

export function* getTrademarksStats(api: ReadOnlyApi) {
  const {ok, data} = yield* call(api.getTrademarksStats);
  if (ok) {
    yield* put(trademarkActions.trademarksStatsSuccess(data?.count));
  }
}

export function* getTrademark(
  api: ReadOnlyApi,
  {trademarkId}: ReturnType<Actions['trademarkRequest']>,
) {
  const {ok, data} = yield* call(api.getTrademark, trademarkId);
  if (ok && data?.id) {
    yield* put(trademarkActions.trademarkSuccess(data, trademarkId));
  }
}

export function* getTrademarkPage(
  api: Api,
  {trademarkId}: ReturnType<Actions['trademarkPageRequest']>,
) {
  const {ok, data} = yield* call(api.getTrademarkPage, trademarkId);
  yield* put(
    ok && data?.trademark
      ? trademarkActions.trademarkPageSuccess(data.trademark, trademarkId)
      : trademarkActions.trademarkPageFailure(trademarkId),
  );
}
