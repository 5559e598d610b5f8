import type {CartInfo, CartItem} from 'App/api/records/cart';
import type {OrderCondition} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {OrderState} from 'App/store/order';
import {failQuery, finishQuery, type Query, startQuery} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {selectCurrencyName} from 'App/store/user';
import {createSelector} from 'reselect';
import {selectDeliveryScope, toRequest} from './deliveryScope';
import {isPartnerGoods, orderSelector} from './draft';

type Summary = {info: CartInfo; items: CartItem[]};

export type SummaryState = {
  /** Order summary. Its total includes the delivery, the extra services and the promo code. */
  summary: Query<Summary>;
  /** Items that partners send. They can be ordered without the rest of the cart. */
  remoteGoods: Query<Summary>;
  /** Whether the checkout can start, the minimum order value, and the warehouses of the items. */
  conditions: Query<OrderCondition>;
};

export const INITIAL_SUMMARY: SummaryState = {summary: {}, remoteGoods: {}, conditions: {}};

export const summaryActions = createActions({
  orderInfoRequest: (fields: {
    queryKey: string;
    isRemote?: boolean;
    hasPromoCode?: boolean;
    deliveryCost?: number;
    servicesCost?: number;
  }) => fields,
  orderInfoSuccess: (data: Summary) => ({data}),
  orderInfoFailure: () => undefined,
  remoteGoodsRequest: (queryKey: string) => ({queryKey}),
  remoteGoodsSuccess: (data: Summary) => ({data}),
  remoteGoodsFailure: () => undefined,
  orderConditionRequest: (fields: {queryKey: string; isJPPurchase?: boolean; isRemote?: boolean}) =>
    fields,
  orderConditionSuccess: (data: OrderCondition) => ({data}),
  orderConditionFailure: () => undefined,
});

export const summaryHandlers: HandlersOf<OrderState, typeof summaryActions> = {
  ORDER_INFO_REQUEST: (state, {queryKey}) => ({
    ...state,
    summary: startQuery(state.summary, queryKey),
  }),
  ORDER_INFO_SUCCESS: (state, {data}) => ({...state, summary: finishQuery(state.summary, data)}),
  ORDER_INFO_FAILURE: state => ({...state, summary: failQuery(state.summary)}),
  REMOTE_GOODS_REQUEST: (state, {queryKey}) => ({
    ...state,
    remoteGoods: startQuery(state.remoteGoods, queryKey),
  }),
  REMOTE_GOODS_SUCCESS: (state, {data}) => ({
    ...state,
    remoteGoods: finishQuery(state.remoteGoods, data),
  }),
  REMOTE_GOODS_FAILURE: state => ({...state, remoteGoods: failQuery(state.remoteGoods)}),
  ORDER_CONDITION_REQUEST: (state, {queryKey}) => ({
    ...state,
    conditions: startQuery(state.conditions, queryKey),
  }),
  ORDER_CONDITION_SUCCESS: (state, {data}) => ({
    ...state,
    conditions: finishQuery(state.conditions, data),
  }),
  ORDER_CONDITION_FAILURE: state => ({...state, conditions: failQuery(state.conditions)}),
};

/**
 * Order summary. Empty when an organiser orders for participants, because the server's summary
 * describes the organiser's own cart.
 */
export const orderInfoSelector = (state: RootState): CartInfo =>
  (!orderSelector(state).jp_requests && state.order.summary.data?.info) || Constants.object;

export const selectOrderConditionRequest = createSelector(
  selectDeliveryScope,
  isPartnerGoods,
  (state: RootState) => !!orderSelector(state).jp_requests,
  selectCurrencyName,
  (scope, isRemote, isJPPurchase, currency) => toRequest(scope, {isRemote, isJPPurchase}, currency),
);
