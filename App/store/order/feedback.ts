import type {FeedbackGrade, OrderFeedback} from 'App/api/records/order';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import type {OrderState} from 'App/store/order';
import {failQuery, finishQuery, type Query, startQuery} from 'App/store/query';

export type OrderFeedbackForm = {
  /** Keyed by the number of stars. */
  grades: Partial<Record<string, FeedbackGrade>>;
  /** Whether the user has already rated the order. */
  isSent: boolean;
  /** Photos of the first items in the order. */
  images?: string[];
  orderReceived?: string;
};

export type FeedbackState = {
  /** Feedback form of one order. The query key is the order id. */
  feedback: Query<OrderFeedbackForm>;
};

export const INITIAL_FEEDBACK: FeedbackState = {feedback: {}};

export const feedbackActions = createActions({
  /** Set `isUnknown` to load the photos and the date of the order, too. */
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
  // Clear the form, so that it reloads when the user returns. It then shows that the order has been
  // rated.
  CREATE_ORDER_FEEDBACK_SUCCESS: state => ({...state, feedback: {}}),
};
