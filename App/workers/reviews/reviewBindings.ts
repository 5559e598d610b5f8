import {catalogActions} from 'App/store/catalog';
import {toReviewKey} from 'App/store/catalog/reviews';
import {USER_REVIEWS} from 'App/store/catalog/state';
import {
  cancelOnSignOut,
  every,
  latest,
  latestPer,
  lazyWorkers,
  leadingPer,
  submitted,
} from 'App/workers/bindings';
import {retryInBackground} from 'App/workers/retryInBackground';

const reviews = lazyWorkers(() => import('./reviews'));
const form = lazyWorkers(() => import('./reviewForm'));

const byReview = ({reviewId}: {reviewId: unknown}) => reviewId;

export const reviewBindings = [
  latestPer(
    catalogActions.itemReviewsRequest,
    ({itemId}) => itemId ?? USER_REVIEWS,
    reviews('getItemReviews', ({itemId = USER_REVIEWS}) =>
      catalogActions.itemReviewsFailure(itemId),
    ),
  ),
  latestPer(
    catalogActions.getItemReviewRequest,
    byReview,
    reviews('getItemReview', ({reviewId}) =>
      catalogActions.itemReviewsFailure(toReviewKey(reviewId)),
    ),
  ),
  cancelOnSignOut(
    leadingPer(
      catalogActions.processReviewReactionRequest,
      byReview,
      reviews('processReviewReaction'),
    ),
    submitted(catalogActions.ownReviewRequest, form('getOwnReview')),
    submitted(catalogActions.postItemReviewRequest, form('postItemReview')),
    latest(
      catalogActions.itemsForEvaluationRequest,
      retryInBackground(reviews('getItemsForEvaluation'), {isAppWide: true}),
    ),
    latest(
      catalogActions.itemsForWidgetEvaluationRequest,
      retryInBackground(reviews('getItemsForWidgetEvaluation')),
    ),
    every(catalogActions.declineItemEvaluationRequest, reviews('declineItemEvaluation')),
    every(
      catalogActions.declineItemWidgetEvaluationRequest,
      reviews('declineItemWidgetEvaluation'),
    ),
    latest(catalogActions.showReviewDialogLater, reviews('showReviewDialogLater')),
  ),
];
