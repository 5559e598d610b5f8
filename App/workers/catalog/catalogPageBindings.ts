import {catalogPageActions, getCatalogPageKey} from 'App/store/catalogPages';
import {categoryActions} from 'App/store/category';
import {latestPer, lazyWorkers} from 'App/workers/bindings';
import {retryInBackground} from 'App/workers/retryInBackground';

const catalogPages = lazyWorkers(() => import('./catalogPages'));

/** The pages are everybody's: a sign-out leaves them alone. */
export const catalogPageBindings = [
  // A new question ends the one before it, on its own page.
  latestPer(
    catalogPageActions.pageBlocksRequest,
    ({page}) => getCatalogPageKey(page),
    catalogPages('getPageBlocks', ({page}) => catalogPageActions.pageBlocksFailure(page)),
  ),
  latestPer(
    catalogPageActions.pageGoodsRequest,
    ({page}) => getCatalogPageKey(page),
    catalogPages('getPageGoods', ({page}) => catalogPageActions.pageGoodsFailure(page)),
  ),
  latestPer(
    categoryActions.categoryByIdRequest,
    ({categoryId}) => categoryId,
    retryInBackground(catalogPages('getPromoCategory')),
  ),
];
