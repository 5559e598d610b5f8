import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {Constants} from 'App/config/Constants';
import {MutableConstants} from 'App/config/MutableConstants';
import {TimeDelay} from 'App/config/TimeDelay';
import {isOutcomeUnknown} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {cancelOnSignOut, every, leadingPer} from 'App/workers/bindings';
import {showFailure} from 'App/workers/showFailure';
import {call, delay, put} from 'typed-redux-saga';
import {fetchStatus} from './itemStatus';

const {profileDataComponent} = Constants;

type WaitingChange = {itemId: number; isWaiting: boolean};

/**
 * Whether the server has made the change. After a lost response, checks this in the item's status.
 */
function* isDone(api: Api, response: ApiResponse, {itemId, isWaiting}: WaitingChange) {
  if (response.ok || !isOutcomeUnknown(response)) {
    return response.ok;
  }
  const status = yield* fetchStatus(api, itemId);
  return status?.is_in_waiting_list === isWaiting;
}

function* updateAfterChange({itemId, isWaiting}: WaitingChange, listId: string) {
  yield* put(itemStatusActions.updateWaiting(itemId, isWaiting));
  const countChange = isWaiting ? 1 : -1;
  yield* put(
    userActions.updateProfileData({screen: profileDataComponent.waitingList, countChange}),
  );
  // Wait, because the server's status contains the change only after a moment.
  yield* delay(TimeDelay.delay300);
  yield* put(itemStatusActions.itemStatusRequest({ids: itemId, listId}));
}

function* addItemToWaitingList(
  api: Api,
  {itemId, itemSid, onSuccess}: ReturnType<typeof catalogActions.addItemToWaitingListRequest>,
) {
  const route = getInstance()?.getCurrentRoute();
  const {activeScreen} = MutableConstants.screens;
  const response = yield* call(api.addItemToWaitingList, itemId);
  const isAdded = yield* isDone(api, response, {itemId, isWaiting: true});
  onSuccess?.(isAdded);
  if (!isAdded) {
    yield* showFailure(response, 'Не удалось добавить товар в лист ожидания. Попробуйте ещё раз');
    return;
  }
  yield* put(
    stuffActions.showToastMessage({
      toastType: 'success',
      text: 'Товар добавлен в лист ожидания.',
      params: {
        action: {
          title: 'Перейти',
          handlePress: () => getInstance()?.navigate('WaitingList'),
        },
      },
    }),
  );
  IvuAnalytics.addToWaitingList(itemSid ?? itemId, route);
  yield* put(catalogActions.waitingListChanged());
  yield* updateAfterChange({itemId, isWaiting: true}, activeScreen);
}

/**
 * Removes an item from the waiting list. Without `isNeedRequest`, the server has already removed
 * the item, so only the app is updated.
 */
function* removeItemFromWaitingList(
  api: Api,
  {
    itemId,
    itemSid,
    isNeedRequest,
    onSuccess,
  }: ReturnType<typeof catalogActions.removeItemFromWaitingList>,
) {
  const route = getInstance()?.getCurrentRoute();
  const {activeScreen} = MutableConstants.screens;
  const response = isNeedRequest ? yield* call(api.removeItemInWaitingList, itemId) : undefined;
  if (response && !(yield* isDone(api, response, {itemId, isWaiting: false}))) {
    yield* showFailure(response, 'Не удалось убрать товар из листа ожидания. Попробуйте ещё раз');
    return;
  }
  onSuccess?.();
  IvuAnalytics.delFromWaitingList(itemSid ?? itemId, route);
  if (isNeedRequest) {
    yield* put(catalogActions.waitingListChanged());
  }
  yield* updateAfterChange({itemId, isWaiting: false}, activeScreen);
}

export const waitingListBindings = [
  cancelOnSignOut(
    every(catalogActions.addItemToWaitingListRequest, addItemToWaitingList),
    // Ignore a second press, because it would reduce the profile's counter again.
    leadingPer(
      catalogActions.removeItemFromWaitingList,
      ({itemId}) => itemId,
      removeItemFromWaitingList,
    ),
  ),
];
