import type {CartInfo, CartItem} from 'App/api/records/cart';
import type {OrderCondition} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {createActions, type HandlersOf} from 'App/store/actions';
import {type Answer, askFor, failAnswer, storeAnswer} from 'App/store/answer';
import type {OrderState} from 'App/store/order';
import type {RootState} from 'App/store/rootReducer';
import {selectCurrencyName} from 'App/store/user';
import {createSelector} from 'reselect';
import {selectDeliveryScope, toRequest} from './deliveryScope';
import {isPartnerGoods, orderSelector} from './draft';

type Summary = {info: CartInfo; items: CartItem[]};

/** What is to be ordered: its goods, and whether the checkout takes them. */
export type SummaryState = {
  /** For the delivery, the extra services and the promo code that were asked with. */
  summary: Answer<Summary>;
  /** What can be ordered alone: the goods that partners send. */
  remoteGoods: Answer<Summary>;
  /** For the city and the kind of order. */
  conditions: Answer<OrderCondition>;
};

export const SUMMARY: SummaryState = {summary: {}, remoteGoods: {}, conditions: {}};

export const summaryActions = createActions({
  orderInfoRequest: (fields: {
    question: string;
    isRemote?: boolean;
    hasPromoCode?: boolean;
    deliveryCost?: number;
    servicesCost?: number;
  }) => fields,
  orderInfoSuccess: (data: Summary) => ({data}),
  orderInfoFailure: () => undefined,
  remoteGoodsRequest: (question: string) => ({question}),
  remoteGoodsSuccess: (data: Summary) => ({data}),
  remoteGoodsFailure: () => undefined,
  orderConditionRequest: (fields: {question: string; isJPPurchase?: boolean; isRemote?: boolean}) =>
    fields,
  orderConditionSuccess: (data: OrderCondition) => ({data}),
  orderConditionFailure: () => undefined,
});

export const summaryHandlers: HandlersOf<OrderState, typeof summaryActions> = {
  ORDER_INFO_REQUEST: (state, {question}) => ({
    ...state,
    summary: askFor(state.summary, question),
  }),
  ORDER_INFO_SUCCESS: (state, {data}) => ({...state, summary: storeAnswer(state.summary, data)}),
  ORDER_INFO_FAILURE: state => ({...state, summary: failAnswer(state.summary)}),
  REMOTE_GOODS_REQUEST: (state, {question}) => ({
    ...state,
    remoteGoods: askFor(state.remoteGoods, question),
  }),
  REMOTE_GOODS_SUCCESS: (state, {data}) => ({
    ...state,
    remoteGoods: storeAnswer(state.remoteGoods, data),
  }),
  REMOTE_GOODS_FAILURE: state => ({...state, remoteGoods: failAnswer(state.remoteGoods)}),
  ORDER_CONDITION_REQUEST: (state, {question}) => ({
    ...state,
    conditions: askFor(state.conditions, question),
  }),
  ORDER_CONDITION_SUCCESS: (state, {data}) => ({
    ...state,
    conditions: storeAnswer(state.conditions, data),
  }),
  ORDER_CONDITION_FAILURE: state => ({...state, conditions: failAnswer(state.conditions)}),
};

/** Empty when an organiser orders for the participants of his purchase: the summary is that of his own cart. */
export const orderInfoSelector = (state: RootState): CartInfo =>
  (!orderSelector(state).jp_requests && state.order.summary.data?.info) || Constants.object;

/** The request for the conditions. */
export const selectOrderConditionRequest = createSelector(
  selectDeliveryScope,
  isPartnerGoods,
  (state: RootState) => !!orderSelector(state).jp_requests,
  selectCurrencyName,
  (scope, isRemote, isJPPurchase, currency) => toRequest(scope, {isRemote, isJPPurchase}, currency),
);
