import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {EvaluationItem, ReviewReaction} from 'App/api/records/review';
import {Constants} from 'App/config/Constants';
import {type Maybe, toList, withoutNulls} from 'App/helpers/server/coerce';
import {catalogActions} from 'App/store/catalog';
import {toReviewKey} from 'App/store/catalog/reviews';
import {USER_REVIEWS} from 'App/store/catalog/state';
import {selectUserID, userActions} from 'App/store/user';
import {showFailure} from 'App/workers/showFailure';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put, select} from 'typed-redux-saga';

type Catalog = typeof catalogActions;
type Request<Name extends keyof Catalog> = ReturnType<Catalog[Name]>;

/** If `itemId` is undefined, loads the user's own reviews. */
export function* getItemReviews(api: Api, {itemId, page, sort}: Request<'itemReviewsRequest'>) {
  const key = itemId ?? USER_REVIEWS;
  const userId = itemId ? undefined : yield* select(selectUserID);
  const {ok, data} = yield* call(api.getItemReviews, itemId, page, userId, sort);
  yield* put(
    ok
      ? catalogActions.itemReviewsSuccess({
          key,
          data: withoutNulls(data?.items ?? []),
          meta: data?._meta,
        })
      : catalogActions.itemReviewsFailure(key),
  );
}

export function* getItemReview(api: Api, {reviewId}: Request<'getItemReviewRequest'>) {
  const key = toReviewKey(reviewId);
  const {ok, data} = yield* call(api.getItemReview, reviewId);
  yield* put(
    ok && data?.id
      ? catalogActions.itemReviewsSuccess({key, data: [withoutNulls(data)]})
      : catalogActions.itemReviewsFailure(key),
  );
}

/** Sends a like or dislike. Pressing the same button again removes it. */
export function* processReviewReaction(
  api: Api,
  {isLike, reviewId, userReaction}: Request<'processReviewReactionRequest'>,
) {
  const {id, is_like} = userReaction ?? {};
  const isWithdrawn = !!id && is_like === isLike;
  const userId = yield* select(selectUserID);
  let response: ApiResponse<ReviewReaction>;
  if (!id) {
    response = yield* call(api.postLikeDislikeReview, isLike, reviewId, userId);
  } else if (isWithdrawn) {
    response = yield* call(api.deleteLikeDislikeReview, id);
  } else {
    response = yield* call(api.putLikeDislikeReview, isLike, id);
  }
  if (response.ok) {
    const data = isWithdrawn ? {} : {id, is_like: isLike, ...response.data};
    yield* put(catalogActions.processReviewReactionSuccess({reviewId, isLike, userReaction, data}));
  } else {
    yield* put(catalogActions.processReviewReactionFailure(reviewId));
    yield* showFailure(response, 'Не удалось отправить оценку. Попробуйте ещё раз');
  }
}

/**
 * Converts ids to numbers, because some are strings. Otherwise an item would stay in the list after
 * the user has reviewed it.
 */
const toWaitingItems = (items: Maybe<EvaluationItem[]>): EvaluationItem[] =>
  toList(items).map(item => ({...item, itemId: Number(item.itemId)}));

/** Loads purchased items that the user hasn't rated yet. */
export function* getItemsForEvaluation(api: ReadOnlyApi) {
  const {ok, data} = yield* call(api.getItemsForEvaluation);
  if (ok) {
    yield* put(catalogActions.itemsForEvaluationSuccess(toWaitingItems(data)));
  }
}

export function* getItemsForWidgetEvaluation(api: ReadOnlyApi) {
  const {ok, data} = yield* call(api.getWidgetEvaluation);
  if (ok) {
    yield* put(
      catalogActions.itemsForWidgetEvaluationSuccess({items: toWaitingItems(data?.items)}),
    );
  }
}

/**
 * Tells the server that the user doesn't want to review an item. The store has already removed the
 * item. With `withoutApi`, nothing is sent, because the user has just reviewed the item.
 */
export function* declineItemEvaluation(
  api: Api,
  {id, withoutApi}: Request<'declineItemEvaluationRequest'>,
) {
  if (!withoutApi) {
    yield* call(api.declineItemEvaluation, id);
  }
}

/**
 * Like `declineItemEvaluation`, for the list in the user's profile. With `withUpdateProfile`, also
 * reduces the number of items to review on the profile page.
 */
export function* declineItemWidgetEvaluation(
  api: Api,
  {id, withUpdateProfile}: Request<'declineItemWidgetEvaluationRequest'>,
) {
  const {ok} = yield* call(api.declineItemEvaluation, id);
  if (ok && withUpdateProfile) {
    const {reviewAndQuestions} = Constants.profileDataComponent;
    yield* put(userActions.updateProfileData({screen: reviewAndQuestions, countChange: -1}));
  }
}

export function* showReviewDialogLater(api: Api) {
  yield* call(api.showReviewDialogLater);
}
