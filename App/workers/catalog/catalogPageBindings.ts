import {catalogPageActions, getCatalogPageKey} from 'App/store/catalogPages';
import {categoryActions} from 'App/store/category';
import {latestPer, lazyWorkers} from 'App/workers/bindings';
import {retryInBackground} from 'App/workers/retryInBackground';

const catalogPages = lazyWorkers(() => import('./catalogPages'));

/** Not in `cancelOnSignOut`, because these pages are the same for all users. */
export const catalogPageBindings = [
  latestPer(
    catalogPageActions.pageBlocksRequest,
    ({page}) => getCatalogPageKey(page),
    catalogPages('getPageBlocks', ({page}) => catalogPageActions.pageBlocksFailure(page)),
  ),
  latestPer(
    catalogPageActions.pageItemsRequest,
    ({page}) => getCatalogPageKey(page),
    catalogPages('getPageItems', ({page}) => catalogPageActions.pageItemsFailure(page)),
  ),
  latestPer(
    categoryActions.categoryByIdRequest,
    ({categoryId}) => categoryId,
    retryInBackground(catalogPages('getPromoCategory')),
  ),
];
