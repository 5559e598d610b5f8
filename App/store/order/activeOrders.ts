import type {ActiveOrder} from 'App/api/records/order';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {OrderState} from 'App/store/order';
import {failQuery, finishQuery, type Query, startQuery} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {selectCurrencyName, selectUserID} from 'App/store/user';

export type ActiveOrdersState = {
  /** Earlier orders that the cart can still be added to, with sums in the user's currency. */
  activeOrders: Query<ActiveOrder[]>;
};

export const INITIAL_ACTIVE_ORDERS: ActiveOrdersState = {activeOrders: {}};

export const activeOrderActions = createActions({
  /** Pass `selectActiveOrdersQueryKey` as `queryKey`. */
  activeOrdersRequest: (fields: {queryKey: string}) => fields,
  activeOrdersSuccess: (data: ActiveOrder[]) => ({data}),
  activeOrdersFailure: () => undefined,
});

export const activeOrderHandlers: HandlersOf<OrderState, typeof activeOrderActions> = {
  ACTIVE_ORDERS_REQUEST: (state, {queryKey}) => ({
    ...state,
    activeOrders: startQuery(state.activeOrders, queryKey),
  }),
  ACTIVE_ORDERS_SUCCESS: (state, {data}) => ({
    ...state,
    activeOrders: finishQuery(state.activeOrders, data),
  }),
  ACTIVE_ORDERS_FAILURE: state => ({...state, activeOrders: failQuery(state.activeOrders)}),
};

export const selectActiveOrdersQueryKey = (state: RootState) =>
  JSON.stringify([selectUserID(state), selectCurrencyName(state)]);
