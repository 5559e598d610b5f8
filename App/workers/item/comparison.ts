import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import {getMaxQty} from 'App/helpers/item/quantities';
import {toList} from 'App/helpers/server/coerce';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {comparisonChanges} from 'App/store/catalog/comparison';
import {toComparisonKey} from 'App/store/catalog/state';
import {itemStatusActions, selectItemIdsWhere, selectItemStatus} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {restartOnChange} from 'App/workers/mutations';
import {showFailure} from 'App/workers/showFailure';
import {call, put, select} from 'typed-redux-saga';

type Request<Name extends keyof typeof catalogActions> = ReturnType<(typeof catalogActions)[Name]>;

const UNAUTHORIZED = 401;

const getRoute = () => getInstance()?.getCurrentRoute();

export function* getComparisonLists(api: Api) {
  const {ok, data} = yield* restartOnChange(() => call(api.getComparisonLists), comparisonChanges);
  yield* put(
    ok
      ? catalogActions.getComparisonListsSuccess(toList(data))
      : catalogActions.getComparisonListsFailure(),
  );
}

function* sendToCompare(api: Api, itemId: Request<'addItemsToCompare'>['itemIds']) {
  const response = yield* call(api.addItemsToCompare, [itemId]);
  if (response.status !== UNAUTHORIZED) {
    return response;
  }
  // Start a new session and try again, because the server has lost the old one. Guests have a
  // session, too.
  yield* call(api.getSession);
  return yield* call(api.addItemsToCompare, [itemId]);
}

export function* addItemsToCompare(
  api: Api,
  {itemIds: itemId, algo}: Request<'addItemsToCompare'>,
) {
  const route = getRoute();
  const response = yield* sendToCompare(api, itemId);
  if (!response.ok) {
    yield* put(catalogActions.changeComparisonFailure(itemId));
    yield* showFailure(response, 'Не удалось добавить товар к сравнению. Попробуйте ещё раз');
    return;
  }
  const added = toList(response.data).flatMap(({id, sid, category}) =>
    category ? {itemId: Number(id), sid: Number(sid), category} : [],
  );
  const statusChanges = added.map(entry => ({
    itemId: entry.itemId,
    value: Number(entry.category.id),
  }));
  yield* put(itemStatusActions.updateCompare(statusChanges));
  const lists = added.map(({category}) => category);
  yield* put(catalogActions.addItemsToCompareSuccess(itemId, lists));
  const [first] = added;
  if (first) {
    const {sid: itemSid, category} = first;
    const balance = getMaxQty(yield* select(selectItemStatus, Number(itemId)));
    IvuAnalytics.addToCompare(itemSid, category.id, algo, route, balance);
    // Shows a snackbar with a button that opens the comparison.
    yield* put(stuffActions.handlerAction('comparisonItem', {isAdded: true, itemSid, category}));
  }
}

export function* removeItemFromCompare(
  api: Api,
  {itemId, categoryId, itemSid}: Request<'removeItemFromCompare'>,
) {
  const response = yield* call(api.removeItemFromCompare, itemId);
  if (!response.ok) {
    yield* put(catalogActions.changeComparisonFailure(itemId));
    yield* showFailure(response, 'Не удалось убрать товар из сравнения. Попробуйте ещё раз');
    return;
  }
  const balance = getMaxQty(yield* select(selectItemStatus, Number(itemId)));
  IvuAnalytics.delFromCompare(itemSid ?? itemId, Number(categoryId), getRoute(), balance);
  yield* put(itemStatusActions.updateCompare([{itemId: Number(itemId), value: null}]));
  yield* put(catalogActions.removeItemFromCompareSuccess(itemId, categoryId));
  // Hide the snackbar, because it may still say that the item was added.
  yield* put(stuffActions.hideSnackbar());
}

export function* removeComparisonList(
  api: Api,
  {categoryId}: Request<'removeComparisonListRequest'>,
) {
  const route = getRoute();
  const response = yield* call(api.removeComparisonList, categoryId);
  if (!response.ok) {
    yield* put(catalogActions.changeComparisonFailure(toComparisonKey(categoryId)));
    yield* showFailure(response, 'Не удалось удалить список. Попробуйте ещё раз');
    return;
  }
  // Find the list's items by their statuses, because the list itself may not be loaded.
  const itemIds = yield* select(
    selectItemIdsWhere,
    ({comparison_category_id}) => comparison_category_id === Number(categoryId),
  );
  yield* put(itemStatusActions.updateCompare(itemIds.map(itemId => ({itemId, value: null}))));
  yield* put(catalogActions.removeComparisonListSuccess(categoryId));
  IvuAnalytics.clickClearList(route);
}
