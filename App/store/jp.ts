import type {JPCancelReason, JPOrder, JPPurchase, JPRequest} from 'App/api/records/jp';
import type {ListResponse} from 'App/api/records/list';
import {Constants} from 'App/config/Constants';
import {createSelector} from 'reselect';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {FormCallbacks} from './formCallbacks';
import {selectNextMutation, selectPendingMutation} from './mutations';
import type {placingActions} from './order/placing';
import {
  changeEntry,
  failPage,
  markStale,
  type PagedList,
  requestPage,
  storePage,
} from './pagedList';
import {failQuery, finishQuery, type Query, startQuery} from './query';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';
import {selectPurchaseId} from './user';

export type RequestTab = keyof typeof Constants.jpRequestTabs;

/** Joint purchase that the user organises. They buy for participants, who send them requests. */
type JPState = {
  /** The query key is the purchase's id. */
  purchase: Query<JPPurchase>;
  requests: PagedList<JPRequest>;
  /** Requests that are selected for the organiser's order. */
  requestsInOrder: PagedList<JPRequest>;
  filter: RequestTab;
  cancelReasons: Query<JPCancelReason[]>;
};

const INITIAL_STATE: JPState = {
  purchase: {},
  requests: {},
  requestsInOrder: {},
  filter: 'all',
  cancelReasons: {},
};

type PageRequest = {queryKey: string; purchaseId: number; page: number};

export const jpActions = createActions({
  getPurchaseRequest: (purchaseId: number) => ({purchaseId}),
  getPurchaseSuccess: (data: JPPurchase) => ({data}),
  getPurchaseFailure: () => undefined,
  /** Stores the purchase from the server's response to a change. */
  purchaseChanged: (data: JPPurchase) => ({data}),
  /** The purchase may have changed on the server, so it becomes stale. */
  markPurchaseStale: () => undefined,

  setRequestTab: (filter: RequestTab) => ({filter}),
  getRequestsRequest: (fields: PageRequest & {filter: RequestTab; sort?: string}) => fields,
  getRequestsSuccess: (data: ListResponse<JPRequest>) => ({data}),
  getRequestsFailure: () => undefined,
  getRequestsInOrderRequest: (fields: PageRequest) => fields,
  getRequestsInOrderSuccess: (data: ListResponse<JPRequest>) => ({data}),
  getRequestsInOrderFailure: () => undefined,
  clearRequestsList: () => undefined,

  addOrDeleteFromOrderRequest: (fields: {requestId: number; isInOrder: boolean}) => fields,
  /** Adds all available requests to the organiser's order, or removes all of them. */
  addOrDeleteAllFromOrderRequest: (isAllSelected: boolean) => ({isAllSelected}),

  confirmOrderRequest: (orderId: number) => ({orderId}),
  /** `comment` is the organiser's note. */
  updateOrderRequest: (fields: {orderId: number; comment: string} & FormCallbacks<void>) => fields,
  updateOrderSuccess: (orderId: number, data: JPOrder) => ({orderId, data}),
  /** `statusId` says who cancels the request. It is one of `Constants.declineJPStatus`. */
  cancelJPRequest: (
    fields: {
      jpOrderId: number;
      reasonId?: number;
      reasonText?: string;
      statusId?: number;
    } & FormCallbacks<void>,
  ) => fields,
  updateRequestJPSuccess: (data: JPRequest) => ({data}),
  jpCancelReasonsRequest: (queryKey: string) => ({queryKey}),
  jpCancelReasonsSuccess: (data: JPCancelReason[]) => ({data}),
  jpCancelReasonsFailure: () => undefined,
  /** Null removes the user's default organiser. */
  setDefaultJpOrganizerRequest: (fields: {organizerId: number | null} & FormCallbacks<void>) =>
    fields,

  /** `date` is the deadline for the participants' requests. */
  openPurchaseRequest: (fields: {date: string} & FormCallbacks<void>) => fields,
  closePurchaseRequest: (fields: {purchaseId: number} & FormCallbacks<void>) => fields,
});

type JPAction =
  ActionsOf<typeof jpActions> | SignOut | ReturnType<typeof placingActions.createOrderSuccess>;

/** Changes a request wherever it is listed: among all requests and in the organiser's order. */
const changeRequest = (
  {requests, requestsInOrder, ...state}: JPState,
  id: number,
  change: (request: JPRequest) => JPRequest,
): JPState => ({
  ...state,
  requests: changeEntry(requests, id, change),
  requestsInOrder: changeEntry(requestsInOrder, id, change),
});

const markAllStale = (state: JPState): JPState => ({
  ...state,
  purchase: markStale(state.purchase),
  requests: markStale(state.requests),
  requestsInOrder: markStale(state.requestsInOrder),
});

export const reducer = createReducer<JPState, JPAction>(INITIAL_STATE, {
  ...resetOnSignOut(INITIAL_STATE),
  GET_PURCHASE_REQUEST: (state, {purchaseId}) => ({
    ...state,
    purchase: startQuery(state.purchase, String(purchaseId)),
  }),
  GET_PURCHASE_SUCCESS: (state, {data}) => ({
    ...state,
    purchase: finishQuery(state.purchase, data),
  }),
  GET_PURCHASE_FAILURE: state => ({...state, purchase: failQuery(state.purchase)}),
  PURCHASE_CHANGED: (state, {data}) => ({
    ...state,
    purchase: {...state.purchase, loadedKey: String(data.id), data},
  }),
  MARK_PURCHASE_STALE: state => ({...state, purchase: markStale(state.purchase)}),

  // Reload the requests if the current tab is selected again.
  SET_REQUEST_TAB: (state, {filter}) => ({
    ...state,
    filter,
    requests: filter === state.filter ? markStale(state.requests) : state.requests,
  }),
  GET_REQUESTS_REQUEST: (state, request) => ({
    ...state,
    requests: requestPage(state.requests, request),
  }),
  GET_REQUESTS_SUCCESS: (state, {data: {items, _meta: meta}}) => ({
    ...state,
    requests: storePage(state.requests, {items, meta}),
  }),
  GET_REQUESTS_FAILURE: state => ({...state, requests: failPage(state.requests)}),
  GET_REQUESTS_IN_ORDER_REQUEST: (state, request) => ({
    ...state,
    requestsInOrder: requestPage(state.requestsInOrder, request),
  }),
  GET_REQUESTS_IN_ORDER_SUCCESS: (state, {data: {items, _meta: meta}}) => ({
    ...state,
    requestsInOrder: storePage(state.requestsInOrder, {items, meta}),
  }),
  GET_REQUESTS_IN_ORDER_FAILURE: state => ({
    ...state,
    requestsInOrder: failPage(state.requestsInOrder),
  }),
  CLEAR_REQUESTS_LIST: state => ({
    ...state,
    purchase: markStale(state.purchase),
    requests: {},
    requestsInOrder: {},
  }),

  UPDATE_ORDER_SUCCESS: (state, {orderId, data}) =>
    changeRequest(state, orderId, request => ({
      ...request,
      jp_order: {...request.jp_order, ...data},
    })),
  // Keep the stored fields, because the response doesn't say how the participant receives the
  // items.
  UPDATE_REQUEST_JP_SUCCESS: (state, {data}) =>
    changeRequest(state, data.id, request => ({...request, ...data})),
  JP_CANCEL_REASONS_REQUEST: (state, {queryKey}) => ({
    ...state,
    cancelReasons: startQuery(state.cancelReasons, queryKey),
  }),
  JP_CANCEL_REASONS_SUCCESS: (state, {data}) => ({
    ...state,
    cancelReasons: finishQuery(state.cancelReasons, data),
  }),
  JP_CANCEL_REASONS_FAILURE: state => ({
    ...state,
    cancelReasons: failQuery(state.cancelReasons),
  }),
  // Reload the purchase and its requests, because the new order may contain the selected requests.
  CREATE_ORDER_SUCCESS: markAllStale,
});

/** Joint purchase that the user organises. Undefined until it is loaded. */
export const selectPurchase = (state: RootState): JPPurchase | undefined => {
  const {data} = state.jp.purchase;
  return data?.id === selectPurchaseId(state) ? data : undefined;
};

/** Whether the purchase has requests to process, or may still receive some. */
export const isPurchaseActive = (purchase: JPPurchase) =>
  purchase.jp_status_id === Constants.JPStatus.open ||
  !!purchase.request_count_new ||
  !!purchase.request_count_approved;

export const toSelectedIds = (purchase?: JPPurchase): number[] =>
  purchase?.jp_purchase_selected_orders?.map(({order_id}) => order_id) ?? Constants.array;

/** Queue for changes to the organiser's order, which are sent one after another. */
export const JP_ORDER_QUEUE = 'jp-in-order';

const withChoice = (ids: number[], {requestId, isInOrder}: InOrderChoice) => {
  const others = ids.filter(id => id !== requestId);
  return isInOrder ? [...others, requestId] : others;
};
type InOrderChoice = ReturnType<typeof jpActions.addOrDeleteFromOrderRequest>;

/**
 * Ids of the requests in the organiser's order, including choices that the server hasn't confirmed
 * yet.
 */
export const requestsInOrderSelector = createSelector(
  selectPurchase,
  ({mutations}: RootState) => mutations.pending,
  (purchase, pending) =>
    pending
      .map(({choice}) => choice)
      .filter(
        (choice): choice is InOrderChoice =>
          choice.type === jpActions.addOrDeleteFromOrderRequest.type,
      )
      .reduce(withChoice, toSelectedIds(purchase)),
);

/**
 * Whether a change to the organiser's order is still being saved. While it is, the order's total is
 * unknown.
 */
export const selectIsOrderUpdating = (state: RootState) =>
  !!selectNextMutation(state, JP_ORDER_QUEUE);

export const selectIsConfirming = (state: RootState, requestId: number) =>
  !!selectPendingMutation(
    state,
    jpActions.confirmOrderRequest,
    ({orderId}) => orderId === requestId,
  );

export const selectRequest = ({jp}: RootState, requestId: number): JPRequest | undefined =>
  [jp.requests, jp.requestsInOrder]
    .flatMap(({items = []}) => items)
    .find(({id}) => id === requestId);

/**
 * Whether the user organises joint purchases. Between two purchases, only `jp_organizer_name` may
 * be set.
 */
export const selectIsOrganizer = ({user: {user}}: RootState) =>
  !!(user?.jp_can_self_purchase || user?.active_jp_purchase?.id || user?.jp_organizer_name);
