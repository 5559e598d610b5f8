import type {Api} from 'App/api/Api';
import {stuffActions} from 'App/store/stuff';
import {call, put} from 'typed-redux-saga';

export function* getPageText(
  api: Api,
  {pageId, onSuccess}: ReturnType<typeof stuffActions.pageTextRequest>,
) {
  const response = yield* call(api.getPageText, pageId);
  if (response.ok) {
    yield* put(stuffActions.pageTextSuccess({...response.data, id: response.data?.id ?? pageId}));
    onSuccess?.();
  } else {
    yield* put(stuffActions.pageTextFailure());
  }
}

export function* getInstallment(api: Api) {
  const response = yield* call(api.getInstallment);
  if (response.ok) {
    yield* put(stuffActions.getInstallmentSuccess({...(response.data as object)}));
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
