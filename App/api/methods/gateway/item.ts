import type {
  ItemPageRecord,
  ItemStatus,
  ProductLink,
  RecommendationStrip,
} from 'App/api/records/item';
import type {PageResponse, Wrapped} from 'App/api/records/list';
import type {ItemQuestion, QuestionForm} from 'App/api/records/question';
import type {EvaluationItem, ReviewPermission} from 'App/api/records/review';
import {del, get, path, post, put} from 'App/api/request';

type Id = number | string;

const getQuestions = (itemId?: Id, page = 1, sort?: string) =>
  get<PageResponse<ItemQuestion>>('/goods/v1/questions', {itemId, page, sort});

export const gatewayItemMethods = {
  getItem: (field: 'id' | 'sid', value: Id) =>
    get<ItemPageRecord>(path`/goods/v1/${field}/${value}/product-page-view`),

  getProductLinks: (itemId: Id) =>
    get<Wrapped<ProductLink>>(path`/goods/v2/${itemId}/product-links`),

  /** Recommended items, keyed by the kind of recommendation. */
  getItemRecommendations: (
    sid: Id,
    currency?: string,
    settlementId?: number,
    kinds: string[] = ['related', 'similar', 'viewed', 'accessories'],
  ) =>
    get<Record<string, RecommendationStrip>>(
      path`/goods/v1/recommendations/${sid}`,
      {types: kinds.join(','), currency, settlementId},
      {headers: {'Tavimart-Collect-Statistic': 'all'}},
    ),

  getItemStatus: (ids: Id | Id[], settlementId?: number) =>
    get<{items?: ItemStatus[]}>('/goods/v1/items-status', {ids: String(ids), settlementId}),

  checkItemOrdered: (sid: Id) => get<ReviewPermission>(path`/goods/v1/sid/${sid}/review-view`),

  getWidgetEvaluation: () =>
    get<{items?: EvaluationItem[]}>('/products-evaluation/v1/feedback-widget-view'),

  getQuestionsByUser: (sort?: string, page?: number) => getQuestions(undefined, page, sort),

  getItemQuestions: (itemId: Id, sort?: string, page?: number) => getQuestions(itemId, page, sort),

  postItemQuestions: (question: QuestionForm) =>
    post<ItemQuestion>('/goods/v1/questions', question),

  editingQuestion: ({id, message, isAnonymously}: QuestionForm & {id: number}) =>
    put<ItemQuestion>(path`/goods/v1/questions/${id}`, {message, isAnonymously}),

  removeQuestion: (questionId: number) => del(path`/goods/v1/questions/${questionId}`),
};
