import {hasFailedFor} from 'App/store/answer';
import {selectOrderConditionRequest, summaryActions} from 'App/store/order/summary';
import type {RootState} from 'App/store/rootReducer';
import {select, take} from 'typed-redux-saga';

const {orderConditionSuccess, orderConditionFailure} = summaryActions;

/** The warehouses that the order comes from. While they are asked for anew, the ones known are another city's. */
export function* getStockIds() {
  const selectConditions = ({order}: RootState) => order.conditions;
  while ((yield* select(selectConditions)).asked !== undefined) {
    yield* take([orderConditionSuccess.type, orderConditionFailure.type]);
  }
  const {question} = yield* select(selectOrderConditionRequest);
  const conditions = yield* select(selectConditions);
  return hasFailedFor(conditions, question) ? undefined : conditions.data?.stock_ids;
}
