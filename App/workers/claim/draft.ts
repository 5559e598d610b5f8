import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {ClaimOrderItem} from 'App/api/records/claim';
import type {AttachedFile} from 'App/api/records/file';
import {Constants} from 'App/config/Constants';
import {toList, withoutNulls} from 'App/helpers/server/coerce';
import {getFormErrors, isClientError} from 'App/helpers/server/errors';
import {
  claimActions,
  selectClaimData,
  selectIsItemInClaim,
  selectIsOrderInClaim,
} from 'App/store/claim';
import {type OrderedItem, toOrderedItemId} from 'App/store/claim/state';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {
  getWantedFiles,
  INVALID_FILES,
  isOnDevice,
  selectUploads,
  toUploadError,
  uploadActions,
} from 'App/store/uploads';
import {restartOnChange, rollBack, whenSettled} from 'App/workers/mutations';
import {showFailure} from 'App/workers/showFailure';
import {upload} from 'App/workers/uploads';
import {uniqBy} from 'es-toolkit/array/uniqBy';
import {call, put, select} from 'typed-redux-saga';

type Request<Name extends keyof typeof claimActions> = ReturnType<(typeof claimActions)[Name]>;

const NOT_CHANGED = 'Не удалось изменить претензию. Попробуйте ещё раз';

const showSuccess = (text: string) =>
  stuffActions.showToastMessage({toastType: Constants.toastType.success, text});

/**
 * Asks the server whether the claim was submitted. The response to the submission may have been
 * lost, even in an earlier attempt.
 */
function* isFiled(api: Api, claimId: number) {
  const {ok, data} = yield* call(api.getClaimInfo, claimId);
  return ok && data?.step?.current === 'createdClaim';
}

/** The last step, `createdClaim`, submits the claim. */
export function* setStepClaim(
  api: Api,
  {claimId, step, onSuccess, onFailure}: Request<'setStepClaimRequest'>,
) {
  const isLast = step === 'createdClaim';
  if (!isLast && (yield* select(({claim}) => claim.sentId)) === claimId) {
    // Don't send this step: the user went back while the claim was being submitted, and an earlier
    // step would undo the submission.
    return;
  }
  const response = yield* call(api.setStepClaim, claimId, {step});
  const isSaved = response.ok || (isLast && (yield* isFiled(api, claimId)));
  if (!isSaved) {
    onFailure?.(getFormErrors(response));
    return;
  }
  yield* put(claimActions.setStepClaimSuccess(claimId, step));
  if (isLast) {
    yield* put(
      showSuccess(
        `Претензия № ${claimId} успешно оформлена и будет рассмотрена в течение 5 рабочих дней.`,
      ),
    );
    yield* put(claimActions.claimsStatusesRequest());
  } else {
    yield* put(claimActions.claimInfoRequest(claimId));
  }
  onSuccess?.();
}

const selectionSettled = whenSettled(
  claimActions.setOrderInClaimRequest,
  claimActions.changeSelectedItemRequest,
  claimActions.changeAllItemsSelectedRequest,
);

export function* getClaimOrders(api: Api, {claimId, page, query}: Request<'claimOrdersRequest'>) {
  const {ok, status, data} = yield* restartOnChange(
    () => call(api.getClaimOrders, claimId, page, query),
    selectionSettled,
  );
  if (ok) {
    const selectedOrdersCount = data?.selectedOrdersCount ?? 0;
    yield* put(
      claimActions.claimOrdersSuccess({
        claimId,
        data: withoutNulls(data ?? {}),
        selectedOrdersCount,
      }),
    );
  } else if (status === 400) {
    // Store an empty list instead of a failure, because no order has the number that the user has
    // searched for.
    const {selectedOrdersCount} = yield* select(selectClaimData, claimId);
    yield* put(claimActions.claimOrdersSuccess({claimId, data: {}, selectedOrdersCount}));
  } else {
    yield* put(claimActions.claimOrdersFailure(claimId));
  }
}

/**
 * Reloads the claim's data after a failed change, because the server may have saved the change.
 * Doesn't reload if the server has rejected the change.
 */
function* reloadIfLost({claimId}: {claimId: number}, response: ApiResponse) {
  if (!isClientError(response)) {
    yield* put(claimActions.claimChoiceLost(claimId));
  }
}

export function* setOrderInClaim(api: Api, choice: Request<'setOrderInClaimRequest'>) {
  const {claimId, orderId, selected} = choice;
  const response = yield* call(api.setOrderInClaim, claimId, orderId, selected);
  if (response.ok) {
    const selectedOrdersCount = response.data?.selectedOrdersCount ?? 0;
    yield* put(claimActions.setOrderInClaimSuccess({...choice, selectedOrdersCount}));
    return;
  }
  yield* reloadIfLost(choice, response);
  const selectShown = (state: RootState) => selectIsOrderInClaim(state, claimId, orderId);
  yield* rollBack(choice, selectShown, response, NOT_CHANGED);
}

const toOrderedItem = (item: ClaimOrderItem): OrderedItem => ({
  ...item,
  id: toOrderedItemId(item.orderId, item.id),
  itemId: item.id,
});

export function* getOrderItems(api: Api, {orderId, page}: Request<'getOrderItemsRequest'>) {
  const {ok, data} = yield* call(api.getOrderItems, orderId, undefined, page);
  yield* put(
    ok
      ? claimActions.getOrderItemsSuccess(orderId, {
          ...data,
          items: toList(withoutNulls(data?.items)).map(toOrderedItem),
        })
      : claimActions.getOrderItemsFailure(orderId),
  );
}

/**
 * Actions after which the items to choose from have changed, so a pending request for them must
 * restart.
 */
const changesOfOrderItems = [
  selectionSettled,
  claimActions.addAnotherItemsInClaimSuccess.type,
  claimActions.deleteItemInClaimSuccess.type,
];

export function* getClaimOrderItems(api: Api, {claimId, page, sid}: Request<'claimItemsRequest'>) {
  const {ok, data} = yield* restartOnChange(
    () => call(api.getClaimOrderItems, claimId, sid, page),
    changesOfOrderItems,
  );
  yield* put(
    ok
      ? claimActions.claimItemsSuccess({
          claimId,
          data: {
            meta: data?.meta,
            // List each item only once, because an item can only be claimed once, even if the order
            // contains it twice.
            items: uniqBy(toList(withoutNulls(data?.items)).map(toOrderedItem), ({id}) => id),
          },
          selectedItemsCount: data?.selectedCount ?? 0,
          isAllSelected: !!data?.isAllSelected,
          isVisibleButton: !!data?.isVisibleButton,
        })
      : claimActions.claimItemsFailure(claimId),
  );
}

export function* changeItemSelected(api: Api, choice: Request<'changeSelectedItemRequest'>) {
  const {claimId, itemId, orderId, selected} = choice;
  const response = yield* call(api.changeClaimItemSelected, claimId, itemId, {selected, orderId});
  if (response.ok) {
    const {selectedCount, selectedProductsCount = 0, isAllSelected = false} = response.data ?? {};
    // The server may send the count in either field.
    const selectedItemsCount = selectedCount ?? selectedProductsCount;
    yield* put(
      claimActions.changeSelectedItemSuccess({...choice, selectedItemsCount, isAllSelected}),
    );
    return;
  }
  yield* reloadIfLost(choice, response);
  const id = toOrderedItemId(orderId, itemId);
  const selectShown = (state: RootState) => selectIsItemInClaim(state, claimId, id);
  yield* rollBack(choice, selectShown, response, NOT_CHANGED);
}

export function* changeAllItemSelected(api: Api, choice: Request<'changeAllItemsSelectedRequest'>) {
  const {claimId, selected} = choice;
  const response = yield* call(api.changeClaimAllItemSelected, claimId, selected);
  if (response.ok) {
    yield* put(
      claimActions.changeAllItemsSelectedSuccess({
        claimId,
        selectedItemsCount: response.data?.selectedProductsCount ?? 0,
        isAllSelected: selected,
      }),
    );
  } else {
    yield* reloadIfLost(choice, response);
    yield* showFailure(response, NOT_CHANGED);
  }
}

/**
 * Adds items that the user received without ordering them, by article number. `onSuccess` gets the
 * numbers that the server has rejected.
 */
export function* addAnotherItemsInClaim(
  api: Api,
  {claimId, sids, onSuccess, onFailure}: Request<'addAnotherItemsInClaimRequest'>,
) {
  const response = yield* call(api.addAnotherItemsInClaim, claimId, sids);
  if (!response.ok) {
    yield* reloadIfLost({claimId}, response);
    onFailure?.(getFormErrors(response));
    return;
  }
  const refused = toList(response.data);
  const added = sids.length - refused.length;
  if (added > 0) {
    yield* put(claimActions.addAnotherItemsInClaimSuccess(claimId));
    const message = added > 1 ? 'Товары добавлены' : 'Товар добавлен';
    // If some numbers were rejected, use a snackbar, because a toast would cover those numbers.
    yield* put(
      refused.length
        ? stuffActions.showSnackbar({icon: 'LinkCheck', message})
        : showSuccess(message),
    );
  }
  onSuccess?.(refused);
}

const changesOfClaimItems = [
  ...changesOfOrderItems,
  whenSettled(claimActions.updateClaimItemRequest),
];

export function* getClaimItemsNew(api: Api, {claimId}: Request<'getClaimItemsRequest'>) {
  const {ok, data} = yield* restartOnChange(
    () => call(api.getClaimItemsNew, claimId),
    changesOfClaimItems,
  );
  yield* put(
    ok
      ? claimActions.getClaimItemsSuccess({
          claimId,
          items: Object.values(withoutNulls(data?.items ?? {})),
          needRefundDetails: !!data?.needRefundDetails,
        })
      : claimActions.getClaimItemsFailure(claimId),
  );
}

/** A response without the item counts as a failure, because `onSuccess` needs the saved item. */
export function* updateClaimItem(api: Api, choice: Request<'updateClaimItemRequest'>) {
  const {claimId, claimItemId, options, onSuccess, onFailure} = choice;
  const response = yield* call(api.updateItemInClaimNew, claimItemId, options);
  const {item, needRefundDetails = false} = (response.ok && response.data) || {};
  if (item) {
    yield* put(claimActions.updateClaimItemSuccess({claimId, item, needRefundDetails}));
    onSuccess?.(item);
  } else {
    yield* reloadIfLost(choice, response);
    onFailure?.(getFormErrors(response));
  }
}

export function* deleteItemInClaim(
  api: Api,
  {claimId, claimItemId}: Request<'deleteItemInClaimRequest'>,
) {
  const response = yield* call(api.deleteItemInClaim, claimItemId);
  if (response.ok) {
    yield* put(claimActions.deleteItemInClaimSuccess({claimId, claimItemId}));
    yield* put(showSuccess('Товар удалён из претензии'));
  } else {
    yield* reloadIfLost({claimId}, response);
    yield* showFailure(response, 'Не удалось удалить товар из претензии. Попробуйте ещё раз');
  }
}

/** Reloads an item after an upload, because its files affect whether it is complete. */
export function* reloadClaimItem(
  api: Api,
  {target}: ReturnType<typeof uploadActions.uploadsEnded>,
) {
  if (target.to !== 'claimItem') {
    return;
  }
  const {ok, data} = yield* restartOnChange(
    () => call(api.getUpdatedClaimItem, target.id),
    changesOfClaimItems,
  );
  if (ok && data?.item) {
    yield* put(claimActions.updateClaimItemSuccess({claimId: target.claimId, item: data.item}));
    yield* put(uploadActions.clearUploads(target));
  } else {
    yield* put(claimActions.claimChoiceLost(target.claimId));
  }
}

type ClaimItemTarget = {to: 'claimItem'; id: number; claimId: number};

/** Returns the files that the item already has on the server, or the errors if they can't load. */
function* findStoredFiles(api: Api, target: ClaimItemTarget) {
  const isStored = (file: AttachedFile) => !isOnDevice(file);
  const previousUploads = yield* select(selectUploads, target);
  if (previousUploads) {
    // An earlier upload has failed, so the store already contains the item's files.
    return {stored: getWantedFiles(previousUploads).filter(isStored)};
  }
  const response = yield* call(api.getUpdatedClaimItem, target.id);
  return response.ok
    ? {stored: (response.data?.item?.files ?? []).filter(isStored)}
    : {errors: getFormErrors(response)};
}

/** Adds files to an item of a submitted claim. If one of them is too large, none is uploaded. */
export function* addPhotosInClaimItem(api: Api, action: Request<'addPhotosInClaimItemRequest'>) {
  const {claimId, claimItemId, photos, onSuccess, onFailure} = action;
  const tooBig = photos.filter(({size = 0}) => size > Constants.maxBytesSizeVideo);
  if (tooBig.length) {
    const refused = tooBig.map(file => ({file, error: INVALID_FILES}));
    onFailure?.({file_path: toUploadError(refused)});
    return;
  }
  const target = {to: 'claimItem', id: claimItemId, claimId} as const;
  const {stored, errors} = yield* findStoredFiles(api, target);
  if (errors) {
    onFailure?.(errors);
    return;
  }
  // `files` is everything that the item should have in the end, so it includes the stored files.
  const uploads = yield* upload({target, files: [...stored, ...photos], stored});
  const error = toUploadError(uploads);
  if (error) {
    onFailure?.({file_path: error});
  } else {
    onSuccess?.();
  }
}
