import {catalogActions} from 'App/store/catalog';
import {latest, leadingPer, loaded, ofUser} from 'App/workers/bindings';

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
      comparison('addItemsToCompare'),
    ),
    leadingPer(
      catalogActions.removeItemFromCompare,
      ({itemId}) => itemId,
      comparison('removeItemFromCompare'),
    ),
    leadingPer(
      catalogActions.removeComparisonListRequest,
      ({categoryId}) => categoryId,
      comparison('removeComparisonList'),
    ),
  ),
];
