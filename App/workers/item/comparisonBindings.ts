import {catalogActions} from 'App/store/catalog';
import {toComparisonKey} from 'App/store/catalog/state';
import {latest, leadingPer, loaded, ofUser} from 'App/workers/bindings';

const {changeComparisonFailure} = catalogActions;

const comparison = loaded(() => import('./comparison'));

export const comparisonBindings = [
  ofUser(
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
