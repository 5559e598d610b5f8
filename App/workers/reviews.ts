import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {catalogActions} from 'App/store/catalog';
import {userActions} from 'App/store/user';
import {call, put} from 'typed-redux-saga';
import {every, latest, ofUser} from './bindings';

type Catalog = typeof catalogActions;

/** What the user has bought and not rated yet. */
function* getItemsForEvaluation(api: Api) {
  const {ok, data} = yield* call(api.getItemsForEvaluation);
  if (ok) {
    yield* put(catalogActions.itemsForEvaluationSuccess(data ?? []));
  }
}

function* getItemsForWidgetEvaluation(api: Api) {
  const {ok, data} = yield* call(api.getWidgetEvaluation);
  if (ok) {
    yield* put(catalogActions.itemsForWidgetEvaluationSuccess(data ?? {}));
  }
}

function* declineItemEvaluation(
  api: Api,
  {id, withoutApi}: ReturnType<Catalog['declineItemEvaluationRequest']>,
) {
  if (!withoutApi && (yield* call(api.declineItemEvaluation, id)).ok) {
    yield* put(catalogActions.declineItemEvaluationSuccess());
  }
}

function* declineItemWidgetEvaluation(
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

function* showReviewDialogLater(api: Api) {
  yield* call(api.showReviewDialogLater);
}

export const reviewBindings = [
  ofUser(
    latest(catalogActions.itemsForEvaluationRequest, getItemsForEvaluation),
    latest(catalogActions.itemsForWidgetEvaluationRequest, getItemsForWidgetEvaluation),
    every(catalogActions.declineItemEvaluationRequest, declineItemEvaluation),
    every(catalogActions.declineItemWidgetEvaluationRequest, declineItemWidgetEvaluation),
    latest(catalogActions.showReviewDialogLater, showReviewDialogLater),
  ),
];
