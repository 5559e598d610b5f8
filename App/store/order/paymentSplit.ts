import type {SplitInfo} from 'App/api/records/payment';
import {createActions, type HandlersOf} from 'App/store/actions';
import {type Answer, askFor, failAnswer, storeAnswer} from 'App/store/answer';
import type {OrderState} from 'App/store/order';

export type PaymentSplitState = {
  /** How one service divides one sum into instalments. */
  splitInfo: Answer<SplitInfo>;
};

export const PAYMENT_SPLIT: PaymentSplitState = {splitInfo: {}};

export const paymentSplitActions = createActions({
  /** `splitType`: the service, by the server's name for it. */
  getSplitInfoRequest: (fields: {question: string; splitType: string; sum: number}) => fields,
  getSplitInfoSuccess: (data: SplitInfo) => ({data}),
  getSplitInfoFailure: () => undefined,
});

export const paymentSplitHandlers: HandlersOf<OrderState, typeof paymentSplitActions> = {
  GET_SPLIT_INFO_REQUEST: (state, {question}) => ({
    ...state,
    splitInfo: askFor(state.splitInfo, question),
  }),
  GET_SPLIT_INFO_SUCCESS: (state, {data}) => ({
    ...state,
    splitInfo: storeAnswer(state.splitInfo, data),
  }),
  GET_SPLIT_INFO_FAILURE: state => ({...state, splitInfo: failAnswer(state.splitInfo)}),
};
