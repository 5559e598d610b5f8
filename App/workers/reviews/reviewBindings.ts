import {catalogActions} from 'App/store/catalog';
import {toSingleKey} from 'App/store/catalog/reviews';
import {USER_REVIEWS} from 'App/store/catalog/state';
import {
  every,
  latest,
  latestPer,
  leadingPer,
  loaded,
  ofUser,
  submitted,
} from 'App/workers/bindings';
import {unattended} from 'App/workers/unattended';

const reviews = loaded(() => import('./reviews'));
const form = loaded(() => import('./reviewForm'));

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
      catalogActions.itemReviewsFailure(toSingleKey(reviewId)),
    ),
  ),
  ofUser(
    leadingPer(
      catalogActions.processReviewReactionRequest,
      byReview,
      reviews('processReviewReaction'),
    ),
    submitted(catalogActions.ownReviewRequest, form('getOwnReview')),
    submitted(catalogActions.postItemReviewRequest, form('postItemReview')),
    latest(
      catalogActions.itemsForEvaluationRequest,
      unattended(reviews('getItemsForEvaluation'), {isOfApp: true}),
    ),
    latest(
      catalogActions.itemsForWidgetEvaluationRequest,
      unattended(reviews('getItemsForWidgetEvaluation')),
    ),
    every(catalogActions.declineItemEvaluationRequest, reviews('declineItemEvaluation')),
    every(
      catalogActions.declineItemWidgetEvaluationRequest,
      reviews('declineItemWidgetEvaluation'),
    ),
    latest(catalogActions.showReviewDialogLater, reviews('showReviewDialogLater')),
  ),
];
