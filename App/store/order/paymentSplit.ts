import type {SplitInfo} from 'App/api/records/payment';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {OrderState} from 'App/store/order';
import {failQuery, finishQuery, type Query, startQuery} from 'App/store/query';

export type PaymentSplitState = {
  /** Instalment plan of one provider for one sum. */
  splitInfo: Query<SplitInfo>;
};

export const INITIAL_PAYMENT_SPLIT: PaymentSplitState = {splitInfo: {}};

export const paymentSplitActions = createActions({
  /** `splitType` is the server's name for the instalment provider. */
  getSplitInfoRequest: (fields: {queryKey: string; splitType: string; sum: number}) => fields,
  getSplitInfoSuccess: (data: SplitInfo) => ({data}),
  getSplitInfoFailure: () => undefined,
});

export const paymentSplitHandlers: HandlersOf<OrderState, typeof paymentSplitActions> = {
  GET_SPLIT_INFO_REQUEST: (state, {queryKey}) => ({
    ...state,
    splitInfo: startQuery(state.splitInfo, queryKey),
  }),
  GET_SPLIT_INFO_SUCCESS: (state, {data}) => ({
    ...state,
    splitInfo: finishQuery(state.splitInfo, data),
  }),
  GET_SPLIT_INFO_FAILURE: state => ({...state, splitInfo: failQuery(state.splitInfo)}),
};
