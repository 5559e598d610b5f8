import type {PageMeta} from 'App/api/records/cart';
import type {AttachedFile} from 'App/api/records/file';
import type {
  EvaluationItem,
  ItemReview,
  PhotoReview,
  ReviewPermission,
  ReviewReaction,
} from 'App/api/records/review';
import {Constants} from 'App/config/Constants';
import {withoutKeys} from 'App/helpers/collections';
import {createActions} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {
  changeEntry,
  changeList,
  failPage,
  markStale,
  type PagedList,
  requestPage,
  storePage,
} from 'App/store/pagedList';
import type {RootState} from 'App/store/rootReducer';
import {mapValues} from 'es-toolkit/object/mapValues';
import {createSelector} from 'reselect';
import {endReacting, startReacting} from './reactions';
import {type CatalogHandlers, type CatalogState, type Id, USER_REVIEWS} from './state';

export type ReviewValues = {
  /** Stars from 1 to 5, or 0 if none are selected yet. */
  ratingId: number;
  message: string;
  isAnonymously: boolean;
  /** New photos have the `path` of a file on the device, and uploaded photos have an id. */
  photos: AttachedFile[];
};

/** Review that the server hasn't received completely, and the part that it has received. */
export type ReviewDraft = {
  values: ReviewValues;
  sent?: ItemReview;
  /**
   * Whether an earlier attempt to send the review has ended. The response may have been lost, so
   * without `sent`, the next attempt first checks whether the server has the review.
   */
  wasTried: boolean;
  /** While this is true, no other review of this item can be sent. */
  isSending: boolean;
};

export type OwnReview = ReviewPermission & {review?: ItemReview};

/**
 * Key of a list with only this review. Used if the review is open, but the reviews of its item
 * aren't loaded.
 */
export const toReviewKey = (reviewId: Id) => `review-${reviewId}`;

export const reviewActions = createActions({
  /** If `itemId` is undefined, loads the user's own reviews. */
  itemReviewsRequest: (fields: {
    itemId?: number;
    page?: number;
    sort?: string;
    /** Contains everything that the response depends on. */
    queryKey: string;
  }) => fields,
  getItemReviewRequest: (reviewId: Id, queryKey: string) => ({reviewId, queryKey}),
  /** `key` is the item's id, `USER_REVIEWS`, or the key of a single review. */
  itemReviewsSuccess: (fields: {key: Id; data: ItemReview[]; meta?: PageMeta}) => fields,
  itemReviewsFailure: (key: Id) => ({key}),

  ownReviewRequest: (fields: {itemId: number; itemSid?: number} & FormCallbacks<OwnReview>) =>
    fields,
  /** Sends a new review, or a new version of an existing one. */
  postItemReviewRequest: (
    fields: {
      itemId: number;
      itemSid?: number;
      values: ReviewValues;
      /** The user's existing review. Undefined for a new one. */
      review?: ItemReview;
      /** The next page thanks the user for the review, so no message is needed. */
      hasThanks?: boolean;
    } & FormCallbacks<void>,
  ) => fields,
  /** Saves the values of a form that the user has closed without sending the review. */
  saveReviewDraft: (itemId: Id, values: ReviewValues) => ({itemId, values}),
  /**
   * Stores the part of the review that the server has received. The next attempt sends only the
   * rest.
   */
  reviewPartSent: (itemId: Id, sent: ItemReview) => ({itemId, sent}),
  /** An attempt to send the review has ended, successfully or not. */
  reviewAttemptEnded: (itemId: Id) => ({itemId}),
  postItemReviewSuccess: (itemId: Id) => ({itemId}),

  processReviewReactionRequest: (fields: {
    isLike: boolean;
    reviewId: number;
    userReaction?: ReviewReaction | null;
  }) => fields,
  processReviewReactionSuccess: (fields: {
    data: ReviewReaction;
    isLike: boolean;
    reviewId: number;
    userReaction?: ReviewReaction | null;
  }) => fields,
  processReviewReactionFailure: (reviewId: number) => ({reviewId}),

  photosReviewsRequest: (itemId: Id) => ({itemId}),
  photosReviewsSuccess: (data: PhotoReview[], itemId: Id) => ({data, itemId}),
  photosReviewsFailure: (itemId: Id) => ({itemId}),

  itemsForEvaluationRequest: () => undefined,
  itemsForEvaluationSuccess: (data: EvaluationItem[]) => ({data}),
  clearItemsForEvaluation: () => undefined,
  itemsForWidgetEvaluationRequest: () => undefined,
  itemsForWidgetEvaluationSuccess: (data: {items?: EvaluationItem[]}) => ({data}),
  clearItemsForWidgetEvaluation: () => undefined,
  declineItemEvaluationRequest: (id: number, withoutApi?: boolean) => ({id, withoutApi}),
  declineItemWidgetEvaluationRequest: (id: number, withUpdateProfile?: boolean) => ({
    id,
    withUpdateProfile,
  }),
  showReviewDialogLater: () => undefined,
});

/**
 * Updates the number of likes. Pressing the same thumb again removes the reaction, and pressing the
 * other one reverses it.
 */
const applyReaction = (
  review: ItemReview,
  {data, isLike, userReaction}: ReturnType<typeof reviewActions.processReviewReactionSuccess>,
): ItemReview => {
  let {likes = 0, dislikes = 0} = review;
  const before = userReaction?.is_like;
  if (before === true) {
    likes -= 1;
  } else if (before === false) {
    dislikes -= 1;
  }
  const isRemoved = before === isLike;
  if (!isRemoved) {
    if (data.is_like) {
      likes += 1;
    } else {
      dislikes += 1;
    }
  }
  return {...review, likes, dislikes, userReaction: data};
};

const changeDraft = (
  state: CatalogState,
  itemId: Id,
  change: Partial<ReviewDraft>,
): CatalogState => {
  const draft = state.reviewDrafts[itemId];
  return draft
    ? {...state, reviewDrafts: {...state.reviewDrafts, [itemId]: {...draft, ...change}}}
    : state;
};

const without = (items: EvaluationItem[] | null | undefined, id: number) =>
  items?.filter(({itemId}) => itemId !== id);

export const reviewHandlers: CatalogHandlers<typeof reviewActions> = {
  ITEM_REVIEWS_REQUEST: (state, {itemId = USER_REVIEWS, ...request}) => ({
    ...state,
    reviews: changeList(state.reviews, itemId, pages => requestPage(pages, request)),
  }),
  GET_ITEM_REVIEW_REQUEST: (state, {reviewId, queryKey}) => ({
    ...state,
    reviews: changeList(state.reviews, toReviewKey(reviewId), pages =>
      requestPage(pages, {queryKey}),
    ),
  }),
  ITEM_REVIEWS_SUCCESS: (state, {key, data, meta}) => ({
    ...state,
    reviews: changeList(state.reviews, key, pages => storePage(pages, {items: data, meta})),
  }),
  ITEM_REVIEWS_FAILURE: (state, {key}) => ({
    ...state,
    reviews: changeList(state.reviews, key, failPage),
  }),

  POST_ITEM_REVIEW_REQUEST: (state, {itemId, values, review}) => {
    const draft = state.reviewDrafts[itemId];
    const next = {
      values,
      sent: draft?.sent ?? review,
      wasTried: !!draft?.wasTried,
      isSending: true,
    };
    return {...state, reviewDrafts: {...state.reviewDrafts, [itemId]: next}};
  },
  SAVE_REVIEW_DRAFT: (state, {itemId, values}) => {
    const draft = state.reviewDrafts[itemId];
    const next = {wasTried: false, isSending: false, ...draft, values};
    return draft?.isSending
      ? state
      : {...state, reviewDrafts: {...state.reviewDrafts, [itemId]: next}};
  },
  REVIEW_PART_SENT: (state, {itemId, sent}) => changeDraft(state, itemId, {sent}),
  REVIEW_ATTEMPT_ENDED: (state, {itemId}) =>
    changeDraft(state, itemId, {isSending: false, wasTried: true}),
  // Update the review wherever it is loaded, and mark all lists as stale so that the focused screen
  // reloads them.
  POST_ITEM_REVIEW_SUCCESS: (state, {itemId}) => {
    const sent = state.reviewDrafts[itemId]?.sent;
    const renew = (review: ItemReview) => ({...review, ...sent});
    return {
      ...state,
      reviewDrafts: withoutKeys(state.reviewDrafts, itemId),
      reviews: mapValues(state.reviews, pages => markStale(changeEntry(pages, sent?.id, renew))),
    };
  },

  PROCESS_REVIEW_REACTION_REQUEST: (state, {reviewId}) =>
    startReacting(state, `review-${reviewId}`),
  PROCESS_REVIEW_REACTION_SUCCESS: (state, action) => ({
    ...endReacting(state, `review-${action.reviewId}`),
    // Update the review in all lists, because several lists may contain it.
    reviews: mapValues(state.reviews, pages =>
      changeEntry(pages, action.reviewId, review => applyReaction(review, action)),
    ),
  }),
  PROCESS_REVIEW_REACTION_FAILURE: (state, {reviewId}) => endReacting(state, `review-${reviewId}`),

  PHOTOS_REVIEWS_REQUEST: (state, {itemId}) => ({
    ...state,
    photosReviews: changeList(state.photosReviews, itemId, photos =>
      requestPage(photos, {queryKey: String(itemId)}),
    ),
  }),
  PHOTOS_REVIEWS_SUCCESS: (state, {data, itemId}) => ({
    ...state,
    photosReviews: changeList(state.photosReviews, itemId, photos =>
      storePage(photos, {items: data}),
    ),
  }),
  PHOTOS_REVIEWS_FAILURE: (state, {itemId}) => ({
    ...state,
    photosReviews: changeList(state.photosReviews, itemId, failPage),
  }),

  ITEMS_FOR_EVALUATION_SUCCESS: (state, {data}) => ({...state, itemsForEvaluation: data}),
  CLEAR_ITEMS_FOR_EVALUATION: state => ({...state, itemsForEvaluation: null}),
  ITEMS_FOR_WIDGET_EVALUATION_SUCCESS: (state, {data}) => ({
    ...state,
    itemsForWidgetEvaluation: data.items ?? Constants.array,
  }),
  CLEAR_ITEMS_FOR_WIDGET_EVALUATION: state => ({
    ...state,
    itemsForWidgetEvaluation: Constants.array,
  }),
  // Remove the item without waiting for the response.
  DECLINE_ITEM_EVALUATION_REQUEST: (state, {id}) => ({
    ...state,
    itemsForEvaluation: without(state.itemsForEvaluation, id),
  }),
  DECLINE_ITEM_WIDGET_EVALUATION_REQUEST: (state, {id}) => ({
    ...state,
    itemsForWidgetEvaluation: without(state.itemsForWidgetEvaluation, id),
  }),
};

export const selectReviews = ({catalog}: RootState, key: Id): PagedList<ItemReview> =>
  catalog.reviews[key] ?? Constants.object;
/** Searches the item's reviews, and the list that contains only this review (`toReviewKey`). */
export const selectReview = ({catalog}: RootState, itemId: Id, reviewId: Id) =>
  [itemId, toReviewKey(reviewId)]
    .flatMap(key => catalog.reviews[key]?.items ?? [])
    .find(({id}) => id === reviewId);
export const selectPagedPhotos = ({catalog}: RootState, itemId: Id): PagedList<PhotoReview> =>
  catalog.photosReviews[itemId] ?? Constants.object;
export const selectReviewDraft = ({catalog}: RootState, itemId: Id) => catalog.reviewDrafts[itemId];

export const selectAllPhotosReviews = (state: RootState, itemId: Id): PhotoReview[] =>
  selectPagedPhotos(state, itemId).items ?? Constants.array;
export const selectPhotosReviews = createSelector(selectAllPhotosReviews, photos =>
  photos.slice(0, Constants.maxPhotosReviews),
);
export const selectOnlyPhotosReviews = createSelector(selectAllPhotosReviews, photos =>
  photos.map(({src}) => src ?? ''),
);
const MAX_EVALUATION_ITEMS = 10;
export const getItemsForEvaluation = createSelector(
  ({catalog}: RootState) => catalog.itemsForEvaluation,
  items => items?.slice(0, MAX_EVALUATION_ITEMS),
);
