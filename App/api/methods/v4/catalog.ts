/*
 * Reads the sort options and the waiting list, and supports the prompt to rate products: the items
 * are fetched first, then one is declined by id or the whole prompt is postponed.
 */
import type {BlockRecord} from 'App/api/records/block';
import type {ListResponse, SortComponent} from 'App/api/records/list';
import type {EvaluationItem} from 'App/api/records/review';
import {get, path, post} from 'App/api/request';

export const v4CatalogMethods = {
  getSortList: () => get<ListResponse<SortComponent>>('/app-sort-list/'),

  getWaitingList: (sort?: string) => get<ListResponse<BlockRecord>>('/app-waiting-list/', {sort}),

  getItemsForEvaluation: () => get<EvaluationItem[]>('/products-evaluation/'),

  declineItemEvaluation: (itemId: number) => post(path`/products-evaluation/${itemId}/decline/`),

  showReviewDialogLater: () => post('/products-evaluation/later/'),
};
