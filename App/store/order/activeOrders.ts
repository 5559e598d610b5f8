import type {ActiveOrder} from 'App/api/records/order';
import {createActions, type HandlersOf} from 'App/store/actions';
import {type Answer, askFor, failAnswer, storeAnswer} from 'App/store/answer';
import type {OrderState} from 'App/store/order';
import type {RootState} from 'App/store/rootReducer';
import {selectCurrencyName, selectUserID} from 'App/store/user';

export type ActiveOrdersState = {
  /** Orders that the cart can still be added to, in one currency. */
  activeOrders: Answer<ActiveOrder[]>;
};

export const ACTIVE_ORDERS: ActiveOrdersState = {activeOrders: {}};

export const activeOrderActions = createActions({
  /** `question` is `selectActiveOrdersQuestion`. */
  activeOrdersRequest: (fields: {question: string}) => fields,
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
