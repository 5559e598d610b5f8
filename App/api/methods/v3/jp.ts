/*
 * Finds organisers and manages joint purchases with the participants' requests in them. A purchase
 * is created by `openPurchase`; its id then selects the target for adding orders and for
 * `closePurchase`. Several methods send a PUT to the same path and differ only in the body, so the
 * property names decide what happens.
 */
import type {PageMeta} from 'App/api/records/cart';
import type {JPCancelReason, JPOrder, JPOrganizer, JPPurchase, JPRequest} from 'App/api/records/jp';
import type {ListResponse} from 'App/api/records/list';
import {get, path, post, put} from 'App/api/request';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';

/**
 * Shared by the paged request lists and `getJPRequestsInOrder`. `updateRequestJP` has its own list
 * without `order_delivery`, so a change here doesn't reach it.
 */
const REQUEST_EXPAND =
  'jp_order_status,delivery_date_text,jp_order,qty,items_count,user,settlement,items,badges,order_delivery,delivery_total_cost';

const {jpRequestTabs, JPStatus, declineJPStatus, sortLists} = Constants;

/**
 * Joins the statuses of a tab with commas, so `[1, 2]` would become `1,2`. `Object.hasOwn` also
 * rejects inherited names such as `toString`, which have no `status` to join and would throw. An
 * unknown tab gives an empty text instead of an error.
 */
const getStatuses = (tab: string) =>
  Object.hasOwn(jpRequestTabs, tab)
    ? jpRequestTabs[tab as keyof typeof jpRequestTabs].status.join(',')
    : '';

/** Loads requests of participants. `tab` is a key of `jpRequestTabs` and selects their statuses. */
const getRequests =
  (perPage: number) =>
  (
    page = 1,
    sort: string = sortLists.jp[0].type,
    purchaseId?: number,
    tab = 'all',
    currency = 'RUB',
  ) =>
    get<ListResponse<JPRequest>>('/order/', {
      page,
      'per-page': perPage,
      sort,
      jp_purchase_id: purchaseId,
      jp_order_status_id: getStatuses(tab),
      is_jp_request_only: 1,
      currency,
      expand: REQUEST_EXPAND,
    });

/** Joint purchases: orders that an organiser places for several participants. */
export const jpMethods = {
  // Without `isRemote`, `remote_order` is sent as 0. The currency is fixed here, unlike in the
  // request lists, where the caller can choose it.
  jpOrganizer: (settlementId: number, minRequestSum?: number, page = 1, isRemote?: boolean) =>
    get<{
      items?: JPOrganizer[];
      _meta?: PageMeta;
      organizer_notice?: string;
      _data?: {
        delivery_block?: {
          name?: string;
          description?: string;
          iconUrl?: string;
          iconUrlDark?: string;
          icon_pickup?: string;
          icon_address?: string;
          icon_pickup_dark?: string;
          icon_address_dark?: string;
        };
        min_delivery_date?: string;
        min_delivery_sum?: number;
      };
    }>('/jp-organizer/', {
      settlement_id: settlementId,
      min_request_sum: minRequestSum,
      page,
      expand:
        'jp_payments,jp_purchase,delivery_date,jp_prepayment,jp_prepayments,jp_payment_types,jp_pickup_delivery,jp_address_delivery,photo_url',
      sort: '-rating',
      remote_order: isRemote ? 1 : 0,
      currency: 'RUB',
    }),

  /** Sets the user's default organiser. Null clears it. */
  defaultJpOrganizer: (organizerId: number | null, userId: number) =>
    put(path`/user/${userId}/`, {selected_jp_organizer_id: organizerId}),

  getJPCancelReasons: () =>
    get<ListResponse<JPCancelReason>>('/jp-cancellation-reason/', {
      fields: AppConfig.fields.type,
    }),

  // Cancelling is a status change on the same path as `updateJPOrder`. If no status is given, the
  // order is marked as declined by the supplier, so a caller cancelling for another side must pass
  // `statusId`.
  cancelJP: (
    jpOrderId: number,
    reasonId?: number,
    reasonText?: string,
    statusId: number = declineJPStatus.bySupplier,
  ) =>
    put<{order_id?: number}>(path`/jp-order/${jpOrderId}/`, {
      jp_cancellation_reason_id: reasonId,
      jp_cancellation_reason_text: reasonText,
      jp_order_status_id: statusId,
    }),

  getJPRequests: getRequests(Constants.perPage),

  getJPRequestsForDetox: getRequests(100),

  getPurchase: (purchaseId: number) => get<JPPurchase>(path`/jp-purchase/${purchaseId}/`),

  // A status of 0 becomes undefined. For the comment, only null does: an empty text is passed on
  // as a value.
  updateJPOrder: (jpOrderId: number, statusId?: number, comment?: string | null) =>
    put<JPOrder>(path`/jp-order/${jpOrderId}/`, {
      jp_order_status_id: statusId || undefined,
      comment: comment ?? undefined,
    }),

  /** `orderIds` contains the ids of all selected orders, joined by ",". */
  addToJPOrder: (purchaseId: number, orderIds: string) =>
    put<JPPurchase>(path`/jp-purchase/${purchaseId}/`, {jp_purchase_selected_order_ids: orderIds}),

  // Uses the path of `addToJPOrder` but sends one flag in place of the list of ids.
  addToAllSelectedJPOrder: (purchaseId: number, isAll: boolean) =>
    put<JPPurchase>(path`/jp-purchase/${purchaseId}/`, {select_all: isAll}),

  closePurchase: (purchaseId: number) =>
    put<JPPurchase>(path`/jp-purchase/${purchaseId}/`, {jp_status_id: JPStatus.close}),

  // The purchase has no id yet, so this is a POST to the collection, and the owner's id goes into
  // the body.
  openPurchase: (endedAt: string, userId: number) =>
    post<JPPurchase>('/jp-purchase/', {
      jp_status_id: JPStatus.open,
      ended_at: endedAt,
      user_id: userId,
    }),

  /** Only loads a participant's order, in spite of the method's name. */
  updateRequestJP: (requestId: number) =>
    get<JPRequest>(path`/order/${requestId}`, {
      expand:
        'jp_order_status,delivery_date_text,jp_order,qty,items_count,user,settlement,items,badges,delivery_total_cost',
    }),

  // Pages hold 10 requests here, independently of `Constants.perPage`, so page numbers can't be
  // carried over from `getJPRequests`. There is no status filter either.
  getJPRequestsInOrder: (purchaseId: number, page = 1) =>
    get<ListResponse<JPRequest>>(path`/jp-purchase/${purchaseId}/requests-selected/`, {
      page,
      'per-page': 10,
      expand: REQUEST_EXPAND,
    }),
};
