import {logEvent} from 'App/analytics/logEvent';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {ItemReview} from 'App/api/records/review';
import {Constants} from 'App/config/Constants';
import {type FieldErrors, getFieldErrors, getFormErrors} from 'App/helpers/server/errors';
import {removeHtmlTags} from 'App/helpers/text/texts';
import type {IsHere} from 'App/navigation/rememberPage';
import {catalogActions} from 'App/store/catalog';
import {selectItemPage} from 'App/store/catalog/itemPage';
import {type ReviewDraft, type ReviewValues, selectReviewDraft} from 'App/store/catalog/reviews';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {getWantedFiles, toUploadError, uploadActions} from 'App/store/uploads';
import {selectUserID, userActions} from 'App/store/user';
import {upload} from 'App/workers/uploads';
import {call, put, type SagaGenerator, select} from 'typed-redux-saga';

type Request<Name extends keyof typeof catalogActions> = ReturnType<(typeof catalogActions)[Name]>;
type Sending = Request<'postItemReviewRequest'>;

function* findOwnReview(api: Api, itemId: number) {
  const userId = yield* select(selectUserID);
  const response = yield* call(api.getItemReviews, itemId, 1, userId);
  const items = response.ok ? response.data?.items : undefined;
  return {response, review: items?.find(written => written.userId === userId)};
}

/**
 * Checks whether the user may review an item, and loads their existing review if they may edit it.
 */
export function* getOwnReview(
  api: Api,
  {itemId, itemSid = 0, onSuccess, onFailure}: Request<'ownReviewRequest'>,
) {
  const permission = yield* call(api.checkItemOrdered, itemSid);
  if (!permission.ok) {
    onFailure?.(getFormErrors(permission));
    return;
  }
  if (!permission.data?.canUserEditReview) {
    onSuccess?.({...permission.data});
    return;
  }
  const {response, review} = yield* findOwnReview(api, itemId);
  if (response.ok) {
    onSuccess?.({...permission.data, review});
  } else {
    onFailure?.(getFormErrors(response));
  }
}

const hasTexts = (review: ItemReview, {ratingId, message, isAnonymously}: ReviewValues) =>
  review.ratingId === ratingId &&
  (review.message ?? '') === message &&
  !!review.isAnonymously === isAnonymously;

const {reviewAndQuestions} = Constants.profileDataComponent;

/** Sends the stars and the text of a new review, or updates `oldReview`. */
function* sendTexts(api: Api, itemId: number, values: ReviewValues, oldReview?: ItemReview) {
  const {ratingId, message, isAnonymously} = values;
  if (oldReview) {
    // Remove HTML tags only from an edited review. A new one is sent as it was typed.
    const text = removeHtmlTags(message);
    return yield* call(api.updateItemReview, oldReview.id, ratingId, text, isAnonymously);
  }
  const userId = (yield* select(selectUserID)) ?? 0;
  const response = yield* call(
    api.postItemReview,
    itemId,
    ratingId,
    userId,
    message,
    isAnonymously,
  );
  if (response.ok) {
    logEvent('item_review', {external: {}});
    yield* put(
      userActions.updateProfileData({
        screen: reviewAndQuestions,
        countChange: -1,
        feedback: 'value_reviews',
        feedbackCount: 1,
      }),
    );
  }
  return response;
}

function* storeTexts(itemId: number, id: number, values: ReviewValues, oldReview?: ItemReview) {
  const {photos: _photos, ...texts} = values;
  // A new review has no author or status in the app yet.
  const newFields = {userName: '', itemCommentStatusId: 0, itemCommentStatus: ''};
  const newReview = {...newFields, ...oldReview, ...texts, id};
  yield* put(catalogActions.reviewPartSent(itemId, newReview));
  return newReview;
}

function* failTexts(itemId: number, response: ApiResponse, oldReview?: ItemReview) {
  if (oldReview) {
    // The server may have saved the new text although the request has failed. Remove the rating
    // from the stored review, so that it differs from the form. The next attempt then sends the
    // text even if the user restores the old one.
    yield* put(catalogActions.reviewPartSent(itemId, {...oldReview, ratingId: undefined}));
  }
  // The form and the server have different names for the field with the stars.
  const {rating_id: ratingId, ...errors} = getFormErrors(response);
  return ratingId ? {...errors, ratingId} : errors;
}

type TextResult = {sent: ItemReview; errors?: undefined} | {sent?: undefined; errors: FieldErrors};

/**
 * Sends the stars and the text, unless an earlier attempt has already saved them. Returns the
 * review as the server has it, or the errors.
 */
function* sendMissingTexts(
  api: Api,
  itemId: number,
  {values, sent, wasTried}: ReviewDraft,
): SagaGenerator<TextResult> {
  let oldReview = sent;
  if (wasTried && !oldReview) {
    // The response may have been lost, so check whether the server has the review.
    const {response, review} = yield* findOwnReview(api, itemId);
    if (!response.ok) {
      return {errors: getFormErrors(response)};
    }
    oldReview = review;
  }
  // The first attempt sends even an unchanged review, so that the moderators check it again.
  if (wasTried && oldReview && hasTexts(oldReview, values)) {
    return {sent: oldReview};
  }
  const response = yield* sendTexts(api, itemId, values, oldReview);
  const id = oldReview?.id ?? (response.ok ? response.data?.id : undefined);
  if (!response.ok || !id) {
    return {errors: yield* failTexts(itemId, response, oldReview)};
  }
  return {sent: yield* storeTexts(itemId, id, values, oldReview)};
}

/**
 * Sends the parts of a review that the server doesn't have yet. Returns the errors if some of them
 * fail.
 */
function* sendRest(api: Api, itemId: number, draft: ReviewDraft) {
  const {sent, errors} = yield* sendMissingTexts(api, itemId, draft);
  if (errors) {
    return errors;
  }
  const target = {to: 'review', id: itemId, reviewId: sent.id} as const;
  const uploads = yield* upload({target, files: draft.values.photos, stored: sent.photos});
  const error = toUploadError(uploads);
  if (error) {
    return {photos: `Отзыв отправлен, но не все фото обновились.\n${error}`};
  }
  const photos = getWantedFiles(uploads).map(photo => ({id: 0, ...photo}));
  yield* put(catalogActions.reviewPartSent(itemId, {...sent, photos}));
  yield* put(uploadActions.clearUploads(target));
  return undefined;
}

/**
 * Reloads the parts of the app that show reviews of the item, and removes the item from those that
 * ask the user for a review.
 */
function* renewItem({itemId, itemSid}: Sending) {
  const waiting = yield* select(({catalog}: RootState) => catalog.itemsForWidgetEvaluation);
  yield* put(catalogActions.declineItemEvaluationRequest(itemId, true));
  // The profile has its own list of items that wait for a review.
  if (waiting?.some(item => item.itemId === itemId)) {
    yield* put(catalogActions.declineItemWidgetEvaluationRequest(itemId));
  }
  if ((yield* select(selectItemPage, itemId)).isLoaded) {
    yield* put(catalogActions.itemRequest({itemId}));
  }
  if (itemSid) {
    yield* put(catalogActions.checkItemOrderedRequest(itemSid));
  }
}

const reportErrors = (errors: FieldErrors) => {
  // Don't report photos that failed to upload, because they aren't the user's mistake.
  const {photos: _lost, ...refused} = getFieldErrors(errors);
  for (const error of Object.values(refused).filter(Boolean)) {
    logEvent('review_error', {external: {error}});
  }
};

/**
 * Sends a review: first its stars and text, then each photo. Parts that fail stay in the draft, so
 * that the next attempt sends only those.
 */
export function* postItemReview(api: Api, action: Sending, isHere: IsHere) {
  const {itemId, review, hasThanks, onSuccess, onFailure} = action;
  const draft = yield* select(selectReviewDraft, itemId);
  if (!draft) {
    return;
  }
  let errors: FieldErrors | undefined;
  try {
    errors = yield* sendRest(api, itemId, draft);
  } finally {
    yield* put(catalogActions.reviewAttemptEnded(itemId));
  }
  if (errors) {
    reportErrors(errors);
    onFailure?.(errors);
    return;
  }
  const isFormOpen = isHere();
  yield* put(catalogActions.postItemReviewSuccess(itemId));
  yield* renewItem(action);
  onSuccess?.();
  // Show a message, unless the next page thanks the user (`hasThanks`). That page opens only if the
  // form is still open.
  if (!hasThanks || !isFormOpen) {
    const text = `Спасибо! Мы ${review ? 'снова ' : ''}отправили ваш отзыв на модерацию.`;
    yield* put(stuffActions.showToastMessage({toastType: Constants.toastType.success, text}));
  }
}
