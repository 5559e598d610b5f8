import type {Api} from 'App/api/Api';
import type {InstallmentInfo} from 'App/api/records/app';
import {toRecord, toText, withoutNulls} from 'App/helpers/server/coerce';
import {isClientError} from 'App/helpers/server/errors';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {showFailure} from 'App/workers/showFailure';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put, select} from 'typed-redux-saga';

export function* getPageText(
  api: Api,
  {pageId, onSuccess}: ReturnType<typeof stuffActions.pageTextRequest>,
) {
  const response = yield* call(api.getPageText, pageId);
  if (response.ok) {
    const {id, title, description, content} = response.data ?? {};
    const text = toText(description) || toText(content);
    yield* put(stuffActions.pageTextSuccess({id: id ?? pageId, title, text}));
    onSuccess?.();
  } else {
    yield* put(stuffActions.pageTextFailure());
    // Show a message if there is an `onSuccess`: the page then opens only after its text has
    // loaded, so it can't show the error itself.
    if (onSuccess) {
      yield* showFailure(response, 'Не удалось открыть страницу. Попробуйте ещё раз');
    }
  }
}

export function* getInstallment(api: ReadOnlyApi) {
  const response = yield* call(api.getInstallment);
  const currentInfo = yield* select(({stuff}: RootState) => stuff.installmentInfo);
  // If the server has no instalments, store an empty result, so that pages don't reserve space for
  // them.
  if (response.ok || (!currentInfo && isClientError(response))) {
    // Remove nulls, because every item page shows this data and would break.
    const info: InstallmentInfo = toRecord(withoutNulls(response.data));
    yield* put(stuffActions.getInstallmentSuccess(info));
  }
}

export function* getSocialNetworks(api: Api) {
  const response = yield* call(api.getSocialNetworks);
  yield* put(
    response.ok
      ? stuffActions.getSocialNetworksSuccess(response.data?.items)
      : stuffActions.getSocialNetworksFailure(),
  );
}

export function* getTaxationSystem(api: Api) {
  const response = yield* call(api.getTaxationSystem);
  yield* put(
    response.ok && response.data
      ? stuffActions.getTaxationSystemSuccess(response.data)
      : stuffActions.getTaxationSystemFailure(),
  );
}
