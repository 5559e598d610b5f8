import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {MutableConstants} from 'App/config/MutableConstants';
import {TimeDelay} from 'App/config/TimeDelay';
import {getInstance} from 'App/navigation/navigationHandle';
import {blockActions} from 'App/store/block';
import {catalogActions} from 'App/store/catalog';
import {selectSortName} from 'App/store/catalog/sorts';
import {itemStatusActions} from 'App/store/itemStatus';
import {userActions} from 'App/store/user';
import {call, delay, put, select} from 'typed-redux-saga';
import {every, latest, ofUser} from './bindings';
import {tellFailure} from './tellFailure';

const {listKey, profileDataComponent, sortType} = Constants;

/** The page of goods that the user waits for, as the server composes it. */
function* getWaitingList(api: Api, {sort}: ReturnType<typeof catalogActions.waitingListRequest>) {
  const chosen = yield* select(selectSortName, sortType.itemWaitingList);
  yield* put(blockActions.clearDeletedIndex(listKey.waitingList));
  const {ok, data} = yield* call(api.getWaitingList, sort ?? chosen);
  yield* put(
    ok && data
      ? catalogActions.waitingListSuccess(data.items ?? [])
      : catalogActions.waitingListFailure(),
  );
}

/** Lets the profile's counter and the item's marks follow a change. */
function* follow(itemId: number, change: number, listId: string) {
  yield* put(
    userActions.updateProfileData({screen: profileDataComponent.waitingList, countChange: change}),
  );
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
  onSuccess?.(response.ok);
  if (!response.ok) {
    yield* tellFailure(response, 'Не удалось добавить товар в лист ожидания. Попробуйте ещё раз');
    return;
  }
  IvuAnalytics.addToWaitingList(itemSid ?? itemId, route);
  yield* follow(itemId, 1, activeScreen);
}

function* removeItemFromWaitingList(
  api: Api,
  {itemId, itemSid, isNeedRequest}: ReturnType<typeof catalogActions.removeItemFromWaitingList>,
) {
  const route = getInstance()?.getCurrentRoute();
  const {activeScreen} = MutableConstants.screens;
  const response = isNeedRequest ? yield* call(api.removeItemInWaitingList, itemId) : undefined;
  if (response && !response.ok) {
    yield* tellFailure(response, 'Не удалось убрать товар из листа ожидания. Попробуйте ещё раз');
    return;
  }
  IvuAnalytics.delFromWaitingList(itemSid ?? itemId, route);
  yield* follow(itemId, -1, activeScreen);
}

export const waitingListBindings = [
  ofUser(
    latest(catalogActions.waitingListRequest, getWaitingList),
    every(catalogActions.addItemToWaitingListRequest, addItemToWaitingList),
    every(catalogActions.removeItemFromWaitingList, removeItemFromWaitingList),
  ),
];
