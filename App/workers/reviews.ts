import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {catalogActions} from 'App/store/catalog';
import {userActions} from 'App/store/user';
import {call, put} from 'typed-redux-saga';

type Catalog = typeof catalogActions;

/** What the user has bought and not rated yet. */
export function* getItemsForEvaluation(api: Api) {
  const {ok, data} = yield* call(api.getItemsForEvaluation);
  if (ok) {
    yield* put(catalogActions.itemsForEvaluationSuccess(data ?? []));
  }
}

export function* getItemsForWidgetEvaluation(api: Api) {
  const {ok, data} = yield* call(api.getWidgetEvaluation);
  if (ok) {
    yield* put(catalogActions.itemsForWidgetEvaluationSuccess(data ?? {}));
  }
}

export function* declineItemEvaluation(
  api: Api,
  {id, withoutApi}: ReturnType<Catalog['declineItemEvaluationRequest']>,
) {
  if (!withoutApi && (yield* call(api.declineItemEvaluation, id)).ok) {
    yield* put(catalogActions.declineItemEvaluationSuccess());
  }
}

export function* declineItemWidgetEvaluation(
  api: Api,
  {id, withUpdateProfile}: ReturnType<Catalog['declineItemWidgetEvaluationRequest']>,
) {
  const {ok} = yield* call(api.declineItemEvaluation, id);
  if (ok) {
    yield* put(catalogActions.declineItemWidgetEvaluationSuccess());
    if (withUpdateProfile) {
      const {reviewAndQuestions} = Constants.profileDataComponent;
      yield* put(userActions.updateProfileData({screen: reviewAndQuestions, countChange: -1}));
    }
  }
}

export function* showReviewDialogLater(api: Api) {
  yield* call(api.showReviewDialogLater);
}
