import type {ActiveOrder} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {createActions, type HandlersOf} from 'App/store/actions';
import {type Answer, askFor, failAnswer, storeAnswer} from 'App/store/answer';
import type {OrderState} from 'App/store/order';
import type {RootState} from 'App/store/rootReducer';
import {selectCurrencyName, selectUserID} from 'App/store/user';

export type ActiveOrdersState = {
  /** Placed ones that the cart can still join, newest first. */
  activeOrders: Answer<ActiveOrder[]>;
};

export const ACTIVE_ORDERS: ActiveOrdersState = {activeOrders: {}};

export const activeOrderActions = createActions({
  /** `question` is `selectActiveOrdersQuestion`. */
  activeOrdersRequest: (question: string) => ({question}),
  activeOrdersSuccess: (data: ActiveOrder[]) => ({data}),
  activeOrdersFailure: () => undefined,
});

export const activeOrderHandlers: HandlersOf<OrderState, typeof activeOrderActions> = {
  ACTIVE_ORDERS_REQUEST: (state, {question}) => ({
    ...state,
    activeOrders: askFor(state.activeOrders, question),
  }),
  ACTIVE_ORDERS_SUCCESS: (state, {data}) => ({
    ...state,
    activeOrders: storeAnswer(state.activeOrders, data),
  }),
  ACTIVE_ORDERS_FAILURE: state => ({...state, activeOrders: failAnswer(state.activeOrders)}),
};

export const selectActiveOrdersQuestion = (state: RootState) =>
  JSON.stringify([selectUserID(state), selectCurrencyName(state)]);

export const selectActiveOrders = ({order}: RootState): readonly ActiveOrder[] =>
  order.activeOrders.data ?? Constants.array;
