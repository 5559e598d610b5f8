import {catalogActions} from 'App/store/catalog';
import {toComparisonKey} from 'App/store/catalog/state';
import {cancelOnSignOut, latest, lazyWorkers, leadingPer} from 'App/workers/bindings';

const {changeComparisonFailure} = catalogActions;

const comparison = lazyWorkers(() => import('./comparison'));

export const comparisonBindings = [
  cancelOnSignOut(
    latest(
      catalogActions.getComparisonListsRequest,
      comparison('getComparisonLists', catalogActions.getComparisonListsFailure),
    ),
    leadingPer(
      catalogActions.addItemsToCompare,
      ({itemIds}) => itemIds,
      comparison('addItemsToCompare', ({itemIds}) => changeComparisonFailure(itemIds)),
    ),
    leadingPer(
      catalogActions.removeItemFromCompare,
      ({itemId}) => itemId,
      comparison('removeItemFromCompare', ({itemId}) => changeComparisonFailure(itemId)),
    ),
    leadingPer(
      catalogActions.removeComparisonListRequest,
      ({categoryId}) => categoryId,
      comparison('removeComparisonList', ({categoryId}) =>
        changeComparisonFailure(toComparisonKey(categoryId)),
      ),
    ),
  ),
];
