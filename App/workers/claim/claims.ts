import type {Api} from 'App/api/Api';
import type {Claim, ClaimedItem, ClaimNote} from 'App/api/records/claim';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {type Maybe, toList, withoutNulls} from 'App/helpers/server/coerce';
import {getFormErrors, isClientError, isOutcomeUnknown} from 'App/helpers/server/errors';
import {claimActions} from 'App/store/claim';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {restartOnChange} from 'App/workers/mutations';
import {showFailure} from 'App/workers/showFailure';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, delay, put, type SagaGenerator, select} from 'typed-redux-saga';

type Request<Name extends keyof typeof claimActions> = ReturnType<(typeof claimActions)[Name]>;

/** Id of the status tab that lists all drafts. */
const DRAFTS = 'draft';

/** Returns undefined if the request fails. */
function* hasOrders(api: Api) {
  const {ok, data} = yield* call(api.getOrderWithSelectedItem);
  return ok ? !!data?._meta?.totalCount : undefined;
}

const changesOfLists = [
  claimActions.createClaimSuccess,
  claimActions.setStepClaimSuccess,
  claimActions.deleteClaimSuccess,
  claimActions.claimCancelSuccess,
].map(({type}) => type);

/**
 * Loads a page of claims. With `checkOrders`, also loads whether the user has any orders, because
 * nobody can create a claim without one.
 */
export function* getClaimList(api: Api, {filter, page, checkOrders}: Request<'claimListRequest'>) {
  const read = function* () {
    const response = yield* call(api.getClaimList, page, filter);
    const isAllowed = response.ok && checkOrders ? yield* hasOrders(api) : undefined;
    return {response, isAllowed};
  };
  const {response, isAllowed} = yield* restartOnChange(read, changesOfLists);
  if (response.ok) {
    const data = withoutNulls(response.data ?? {});
    yield* put(claimActions.claimListSuccess({data, filter, isAllowed}));
  } else {
    yield* put(claimActions.claimListFailure(filter));
  }
}

export function* getClaimsStatuses(api: ReadOnlyApi) {
  const {ok, data} = yield* call(api.getClaimsStatuses);
  if (ok) {
    yield* put(claimActions.claimsStatusesSuccess(data?.statuses ?? []));
  }
}

function* hasNoOtherOrder(api: Api, claimId: number, orderId?: number) {
  // With `orderId`, the response lists only matching orders, but still counts all selected ones.
  const {ok, data} = yield* call(api.getClaimOrders, claimId, 1, orderId?.toString());
  if (!ok) {
    return false;
  }
  const containsOrder = toList(data?.items).some(({id, selected}) => id === orderId && selected);
  return data?.selectedOrdersCount === (containsOrder ? 1 : 0);
}

/** Returns the id of the newest draft if it has no items, and no order except `orderId`. */
function* findEmptyDraft(api: Api, orderId?: number) {
  const {ok, data} = yield* call(api.getClaimList, 1, DRAFTS);
  const [newest] = ok ? toList(data?.items) : [];
  // Images belong to items, so a draft with images isn't empty.
  if (!newest || newest.images?.length) {
    return;
  }
  return (yield* hasNoOtherOrder(api, newest.id, orderId)) ? newest.id : undefined;
}

/** Returns the draft's id, or undefined after showing an error. */
function* createDraft(api: Api) {
  const response = yield* call(api.createClaim);
  const id = response.ok ? response.data?.id : undefined;
  if (!id) {
    yield* put(claimActions.createClaimFailure());
    yield* showFailure(response, 'Не удалось создать претензию. Попробуйте ещё раз');
  }
  return id;
}

function* finishCreation() {
  yield* put(claimActions.createClaimSuccess());
  yield* put(claimActions.claimsStatusesRequest());
}

/**
 * Reuses the last draft if it is still empty. Otherwise the user would get another empty draft each
 * time they open the form.
 */
export function* createClaim(api: Api, {onSuccess}: Request<'createClaimRequest'>) {
  const id = (yield* findEmptyDraft(api)) ?? (yield* createDraft(api));
  if (id) {
    yield* finishCreation();
    onSuccess?.(id);
  }
}

export function* createClaimFromOrdersList(
  api: Api,
  {claimData: {orderId}, onSuccess}: Request<'createClaimFromOrdersListRequest'>,
) {
  const reusedId = yield* findEmptyDraft(api, orderId);
  const claimId = reusedId ?? (yield* createDraft(api));
  if (!claimId) {
    return;
  }
  if (!reusedId) {
    // The server accepts orders in a new draft only after a moment.
    yield* delay(TimeDelay.delay800);
  }
  const response = yield* call(api.setOrderInClaim, claimId, orderId, true);
  // Finish the creation even if the server has rejected the order, because the draft exists.
  yield* finishCreation();
  if (response.ok) {
    onSuccess?.(claimId);
  } else {
    yield* showFailure(response, 'Что-то пошло не так. Попробуйте еще раз');
  }
}

export function* deleteClaim(api: Api, {claimId}: Request<'deleteClaimRequest'>) {
  const response = yield* call(api.deleteClaim, claimId);
  if (!response.ok) {
    // Reload the lists, because the server may have deleted the draft although the request has
    // failed.
    yield* put(claimActions.claimChoiceLost(claimId));
    yield* showFailure(response, 'Не удалось удалить черновик. Попробуйте ещё раз');
    return;
  }
  yield* put(claimActions.deleteClaimSuccess(claimId));
  yield* put(
    stuffActions.showToastMessage({
      toastType: Constants.toastType.success,
      text: 'Черновик удалён',
    }),
  );
  yield* put(claimActions.claimsStatusesRequest());
}

export function* getClaimInfo(api: ReadOnlyApi, {claimId}: Request<'claimInfoRequest'>) {
  const {ok, data} = yield* call(api.getClaimInfo, claimId);
  if (ok && data) {
    yield* put(claimActions.claimInfoSuccess(claimId, withoutNulls(data)));
  }
}

export function* getClaimItems(api: Api, {claimId}: Request<'claimRequest'>) {
  const {ok, data} = yield* call(api.getClaimItems, claimId);
  yield* put(
    ok
      ? claimActions.claimSuccess(claimId, withoutNulls(data ?? {}))
      : claimActions.claimFailure(claimId),
  );
}

/**
 * After a lost response, checks whether the claim was cancelled. Returns its new status, or
 * undefined if it wasn't.
 */
function* findCancelledClaim(api: Api, claimId: number): SagaGenerator<Partial<Claim> | undefined> {
  const {ok, data} = yield* call(api.getClaimInfo, claimId);
  return ok && data?.canCancel === false
    ? {canCancel: false, claim_status: {title: data.status?.fields?.[0]?.value}}
    : undefined;
}

export function* claimCancel(
  api: Api,
  {claimId, cancelReasonId, comment, onSuccess, onFailure}: Request<'claimCancelRequest'>,
) {
  const response = yield* call(api.claimCancel, claimId, cancelReasonId, comment);
  let cancelled: Partial<Claim> | undefined;
  if (response.ok) {
    cancelled = response.data ?? {};
  } else if (!isClientError(response)) {
    cancelled = yield* findCancelledClaim(api, claimId);
  }
  if (!cancelled) {
    onFailure?.(getFormErrors(response));
    return;
  }
  yield* put(claimActions.claimCancelSuccess(claimId, cancelled));
  yield* put(claimActions.claimsStatusesRequest());
  onSuccess?.();
}

const findComments = (items: Maybe<ClaimedItem[]>, itemId: number) =>
  toList(toList(items).find(({id}) => id === itemId)?.comments);

/**
 * After a lost response, loads the item's comments. Returns undefined if the new comment isn't
 * among them.
 */
function* findSavedComments(
  api: Api,
  {claimId, itemId, comment}: Request<'addItemCommentRequest'>,
): SagaGenerator<ClaimNote[] | undefined> {
  const {claims} = yield* select((state: RootState) => state.claim);
  const oldComments = findComments(claims[claimId]?.claimItems.items, itemId);
  const {ok, data} = yield* call(api.getClaimItems, claimId);
  const comments = findComments(ok ? data?.items : undefined, itemId);
  const isSaved =
    comments.length > oldComments.length && comments.some(({text}) => text === comment);
  return isSaved ? comments : undefined;
}

export function* addItemComment(api: Api, action: Request<'addItemCommentRequest'>) {
  const {claimId, itemId, entityType, comment, onSuccess, onFailure} = action;
  const response = yield* call(api.addClaimAdditionalComment, entityType, comment, itemId);
  const savedComments = isOutcomeUnknown(response)
    ? yield* findSavedComments(api, action)
    : undefined;
  if (!response.ok && !savedComments) {
    onFailure?.(getFormErrors(response));
    return;
  }
  const comments = response.ok ? response.data?.item?.comments : savedComments;
  if (comments) {
    yield* put(claimActions.addItemCommentSuccess({claimId, itemId, comments}));
  }
  onSuccess?.();
}
