import type {Api} from 'App/api/Api';
import {stuffActions} from 'App/store/stuff';
import {call, put} from 'typed-redux-saga';

/** A page of the site's information. */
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

/** Offers to pay in instalments. */
export function* getInstallment(api: Api) {
  const response = yield* call(api.getInstallment);
  if (response.ok) {
    yield* put(
      stuffActions.getInstallmentSuccess((response.data ?? {}) as Record<string, unknown>),
    );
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
    response.ok
      ? stuffActions.getTaxationSystemSuccess((response.data ?? {}) as Record<string, unknown>)
      : stuffActions.getTaxationSystemFailure(),
  );
}
