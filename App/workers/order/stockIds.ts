import {selectOrderConditionRequest, summaryActions} from 'App/store/order/summary';
import {hasFailedFor} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {select, take} from 'typed-redux-saga';

const {orderConditionSuccess, orderConditionFailure} = summaryActions;

/**
 * Returns the warehouses that the order comes from. Waits while they reload, because the old ones
 * may belong to another city.
 */
export function* getStockIds() {
  const selectConditions = ({order}: RootState) => order.conditions;
  while ((yield* select(selectConditions)).pendingKey !== undefined) {
    yield* take([orderConditionSuccess.type, orderConditionFailure.type]);
  }
  const {queryKey} = yield* select(selectOrderConditionRequest);
  const conditions = yield* select(selectConditions);
  return hasFailedFor(conditions, queryKey) ? undefined : conditions.data?.stock_ids;
}
