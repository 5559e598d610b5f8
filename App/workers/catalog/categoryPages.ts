import type {Api} from 'App/api/Api';
import {categoryActions} from 'App/store/category';
import {call, put} from 'typed-redux-saga';

export function* getPromoCategory(
  api: Api,
  {categoryId}: ReturnType<typeof categoryActions.categoryByIdRequest>,
) {
  const {ok, data} = yield* call(api.getCategoryById, categoryId);
  yield* put(categoryActions.categoryByIdSuccess((ok && data) || {}, categoryId));
}
