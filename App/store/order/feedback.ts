import type {FeedbackGrade, OrderFeedback} from 'App/api/records/order';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import type {OrderState} from 'App/store/order';
import {failQuery, finishQuery, type Query, startQuery} from 'App/store/query';

export type OrderFeedbackForm = {
  /** By the number of stars. */
  grades: Partial<Record<string, FeedbackGrade>>;
  /** This buyer has rated the order already. */
  isSent: boolean;
  /** Of the order's first goods. */
  images?: string[];
  orderReceived?: string;
};

export type FeedbackState = {
  /** For one order, whose id is the question. */
  feedback: Query<OrderFeedbackForm>;
};

export const INITIAL_FEEDBACK: FeedbackState = {feedback: {}};

export const feedbackActions = createActions({
  /** `isUnknown`: its goods and its date are asked for too. */
  getFeedbackFormRequest: (fields: {orderID: number; isUnknown: boolean}) => fields,
  getFeedbackFormSuccess: (data: OrderFeedbackForm) => ({data}),
  getFeedbackFormFailure: () => undefined,
  createOrderFeedbackRequest: (
    fields: {orderID: number; data: OrderFeedback} & FormCallbacks<{
      title?: string;
      description?: string;
    }>,
  ) => fields,
  createOrderFeedbackSuccess: () => undefined,
});

export const feedbackHandlers: HandlersOf<OrderState, typeof feedbackActions> = {
  GET_FEEDBACK_FORM_REQUEST: (state, {orderID}) => ({
    ...state,
    feedback: startQuery(state.feedback, String(orderID)),
  }),
  GET_FEEDBACK_FORM_SUCCESS: (state, {data}) => ({
    ...state,
    feedback: finishQuery(state.feedback, data),
  }),
  GET_FEEDBACK_FORM_FAILURE: state => ({...state, feedback: failQuery(state.feedback)}),
  // The form is asked for anew when the buyer comes back to it: then it says that he has rated the order.
  CREATE_ORDER_FEEDBACK_SUCCESS: state => ({...state, feedback: {}}),
};
