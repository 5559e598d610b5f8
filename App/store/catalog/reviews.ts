import type {PageMeta} from 'App/api/records/cart';
import type {
  EvaluationItem,
  ItemReview,
  PhotoReview,
  ReviewPhoto,
  ReviewReaction,
} from 'App/api/records/review';
import {Constants} from 'App/config/Constants';
import {appendNew} from 'App/helpers/collections';
import type {FieldErrors} from 'App/helpers/server/errors';
import {createActions} from 'App/store/actions';
import type {RootState} from 'App/store/rootReducer';
import {createSelector} from 'reselect';
import {type CatalogHandlers, type CatalogState, type Id, USER_REVIEWS} from './state';

/** A photo from the device has a `path`; one that the server knows has an id. */
export type ReviewFile = {path: string; [field: string]: unknown};

export const reviewActions = createActions({
  /** With a user: what that user wrote, about the item or (with `isUserReview`) at all. */
  itemReviewsRequest: (
    fields: {
      itemId?: number;
      page?: number;
      userId?: number;
      sort?: string;
      isUserReview?: boolean;
      refreshReviews?: boolean;
    } = {},
  ) => fields,
  itemReviewsSuccess: (fields: {
    data: ItemReview[];
    itemId?: Id;
    page?: number;
    meta?: PageMeta;
    isUserReview?: boolean;
  }) => fields,
  itemReviewsFailure: () => undefined,
  clearReviews: (data: Id) => ({data}),
  postItemReviewRequest: (fields: {
    itemId: number;
    ratingId: number;
    message?: string;
    isAnonymously?: boolean;
    onSuccess?: () => void;
    photos?: ReviewFile[];
  }) => fields,
  postItemReviewSuccess: (data: ItemReview, itemId: Id) => ({data, itemId}),
  postItemReviewFailure: (error: FieldErrors) => ({error}),
  updateItemReviewRequest: (fields: {
    id: number;
    itemId: number;
    ratingId: number;
    message?: string;
    isAnonymously?: boolean;
    onSuccess?: () => void;
    photos?: (ReviewFile | ReviewPhoto)[];
    item?: ItemReview['item'];
    deletedPhotos?: ReviewPhoto[];
  }) => fields,
  /** `userReview`: the review stands in the user's own list. */
  updateItemReviewSuccess: (fields: {
    data: ItemReview;
    itemId: Id;
    userReview?: ItemReview['item'];
  }) => fields,
  updateItemReviewFailure: (error: FieldErrors) => ({error}),
  addPhotoToReviewRequest: (fields: {
    reviewId: number;
    itemId: number;
    file: ReviewFile;
    onSuccess?: () => void;
    isUser?: boolean;
  }) => fields,
  addPhotoToReviewSuccess: (fields: {isUser?: boolean; reviewId: number; photo?: ReviewPhoto}) =>
    fields,
  addPhotoToReviewFailure: (error: FieldErrors) => ({error}),
  deletePhotoToReviewRequest: (fields: {
    reviewId: number;
    itemId: number;
    photoId: number;
    onSuccess?: () => void;
    isUser?: boolean;
  }) => fields,
  deletePhotoToReviewSuccess: (fields: {
    reviewId: number;
    itemId: Id;
    photoId: number;
    isUser?: boolean;
  }) => fields,
  processReviewReactionRequest: (fields: {
    isLike: boolean;
    reviewId: number;
    itemId: Id;
    userReaction?: ReviewReaction | null;
  }) => fields,
  processReviewReactionSuccess: (fields: {
    data: ReviewReaction;
    isLike: boolean;
    reviewId: number;
    itemId: Id;
    userReaction?: ReviewReaction | null;
  }) => fields,
  processReviewReactionFailure: () => undefined,
  itemsForEvaluationRequest: () => undefined,
  itemsForEvaluationSuccess: (data: EvaluationItem[]) => ({data}),
  itemsForWidgetEvaluationRequest: () => undefined,
  itemsForWidgetEvaluationSuccess: (data: {items?: EvaluationItem[]}) => ({data}),
  clearItemsForWidgetEvaluation: () => undefined,
  clearItemsForEvaluation: () => undefined,
  declineItemEvaluationRequest: (id: number, withoutApi?: boolean) => ({id, withoutApi}),
  declineItemEvaluationSuccess: () => undefined,
  declineItemWidgetEvaluationRequest: (id: number, withUpdateProfile?: boolean) => ({
    id,
    withUpdateProfile,
  }),
  declineItemWidgetEvaluationSuccess: () => undefined,
  showReviewDialogLater: () => undefined,
  photosReviewsRequest: (itemId: Id) => ({itemId}),
  photosReviewsSuccess: (data: PhotoReview[], itemId: Id) => ({data, itemId}),
  getItemReviewRequest: (reviewId: Id, itemId: Id) => ({reviewId, itemId}),
  getItemReviewSuccess: (data: ItemReview, itemId: Id) => ({data, itemId}),
  getItemReviewFailure: () => undefined,
});

/** Changes one review of a list, if both are there. */
const changeReview = (
  state: CatalogState,
  listKey: Id,
  reviewId: number,
  change: (review: ItemReview) => ItemReview,
): CatalogState['reviews'] => {
  const list = state.reviews[listKey];
  const index = list?.findIndex(({id}) => id === reviewId) ?? -1;
  const review = list?.[index];
  return list && review
    ? {...state.reviews, [listKey]: list.with(index, change(review))}
    : state.reviews;
};

/** The same thumb again takes the reaction back, the other one turns it round. */
const react = (
  review: ItemReview,
  {data, isLike, userReaction}: ReturnType<typeof reviewActions.processReviewReactionSuccess>,
): ItemReview => {
  const {likes = 0, dislikes = 0} = review;
  const before = userReaction?.is_like;
  const after = before === isLike ? undefined : !!data.is_like;
  return {
    ...review,
    likes: likes + Number(after === true) - Number(before === true),
    dislikes: dislikes + Number(after === false) - Number(before === false),
    userReaction: data,
  };
};

const ended = (state: CatalogState): CatalogState => ({...state, fetchingReview: false});
const started = (state: CatalogState): CatalogState => ({...state, fetchingReview: true});
const failed = (state: CatalogState, {error}: {error: FieldErrors}): CatalogState => ({
  ...state,
  fetchingReview: false,
  error,
});

export const reviewHandlers: CatalogHandlers<typeof reviewActions> = {
  ITEM_REVIEWS_REQUEST: (state, {itemId, refreshReviews}) => ({
    ...state,
    fetchingReview: true,
    reviews: refreshReviews && itemId ? {...state.reviews, [itemId]: []} : state.reviews,
  }),
  ITEM_REVIEWS_SUCCESS: (state, {data, itemId, page = 1, meta, isUserReview}) => {
    const key = isUserReview ? USER_REVIEWS : (itemId ?? '');
    return {
      ...state,
      reviews: {
        ...state.reviews,
        [key]: page === 1 ? data : appendNew(state.reviews[key], data),
      },
      metas: {...state.metas, [key]: meta},
      fetchingReview: false,
      error: null,
    };
  },
  ITEM_REVIEWS_FAILURE: state => ({...state, fetchingReview: false, error: true}),
  CLEAR_REVIEWS: (state, {data: key}) => ({
    ...state,
    fetchingReview: false,
    reviews: {...state.reviews, [key]: []},
    photosReviews: {...state.photosReviews, [key]: []},
  }),
  POST_ITEM_REVIEW_REQUEST: started,
  POST_ITEM_REVIEW_SUCCESS: (state, {data, itemId}) => ({
    ...state,
    reviews: {...state.reviews, [itemId]: [data, ...(state.reviews[itemId] ?? [])]},
    fetchingReview: false,
    error: null,
  }),
  POST_ITEM_REVIEW_FAILURE: failed,
  UPDATE_ITEM_REVIEW_REQUEST: started,
  UPDATE_ITEM_REVIEW_SUCCESS: (state, {data, itemId, userReview}) => ({
    ...state,
    reviews: changeReview(state, userReview ? USER_REVIEWS : itemId, data.id, () => data),
    fetchingReview: false,
    error: null,
  }),
  UPDATE_ITEM_REVIEW_FAILURE: failed,
  ADD_PHOTO_TO_REVIEW_REQUEST: state => ({...state, error: null}),
  ADD_PHOTO_TO_REVIEW_SUCCESS: (state, {isUser, reviewId, photo}) =>
    isUser && photo
      ? {
          ...state,
          reviews: changeReview(state, USER_REVIEWS, reviewId, review => ({
            ...review,
            photos: [photo, ...(review.photos ?? [])],
          })),
        }
      : state,
  ADD_PHOTO_TO_REVIEW_FAILURE: (state, {error}) => ({...state, error}),
  DELETE_PHOTO_TO_REVIEW_SUCCESS: (state, {reviewId, itemId, photoId, isUser}) => ({
    ...state,
    reviews: changeReview(state, isUser ? USER_REVIEWS : itemId, reviewId, review => ({
      ...review,
      photos: review.photos?.filter(({id}) => id !== photoId),
    })),
    error: null,
  }),
  PROCESS_REVIEW_REACTION_REQUEST: (state, {reviewId}) => ({
    ...state,
    fetchingLikeDislikeReviewId: reviewId,
  }),
  PROCESS_REVIEW_REACTION_SUCCESS: (state, action) => ({
    ...state,
    reviews: changeReview(state, action.itemId, action.reviewId, review => react(review, action)),
    fetchingLikeDislikeReviewId: null,
  }),
  PROCESS_REVIEW_REACTION_FAILURE: state => ({...state, fetchingLikeDislikeReviewId: null}),
  ITEMS_FOR_EVALUATION_SUCCESS: (state, {data}) => ({...state, itemsForEvaluation: data}),
  ITEMS_FOR_WIDGET_EVALUATION_SUCCESS: (state, {data}) => ({
    ...state,
    itemsForWidgetEvaluation: data.items ?? Constants.array,
  }),
  CLEAR_ITEMS_FOR_WIDGET_EVALUATION: state => ({
    ...state,
    itemsForWidgetEvaluation: Constants.array,
  }),
  CLEAR_ITEMS_FOR_EVALUATION: state => ({...state, itemsForEvaluation: null}),
  // The item goes before the server has answered.
  DECLINE_ITEM_EVALUATION_REQUEST: (state, {id}) => ({
    ...state,
    itemsForEvaluation: state.itemsForEvaluation?.filter(({itemId}) => itemId !== id),
  }),
  DECLINE_ITEM_WIDGET_EVALUATION_REQUEST: (state, {id}) => ({
    ...state,
    itemsForWidgetEvaluation: state.itemsForWidgetEvaluation?.filter(({itemId}) => itemId !== id),
  }),
  PHOTOS_REVIEWS_SUCCESS: (state, {data, itemId}) => ({
    ...state,
    photosReviews: {...state.photosReviews, [itemId]: data},
  }),
  GET_ITEM_REVIEW_REQUEST: started,
  GET_ITEM_REVIEW_SUCCESS: (state, {data, itemId}) => ({
    ...state,
    reviews: {...state.reviews, [itemId]: appendNew(state.reviews[itemId], [data])},
    fetchingReview: false,
  }),
  GET_ITEM_REVIEW_FAILURE: ended,
};

export const selectCurrentReviews = ({catalog}: RootState, key: Id) => catalog.reviews[key];
export const selectCurrentReview = (state: RootState, key: Id, userId?: number) =>
  selectCurrentReviews(state, key)?.find(review => review.userId === userId);
export const selectCurrentReviewById = (state: RootState, key: Id, reviewId: number) =>
  selectCurrentReviews(state, key)?.find(({id}) => id === reviewId);

export const selectAllPhotosReviews = ({catalog}: RootState, itemId: Id): PhotoReview[] =>
  catalog.photosReviews[itemId] ?? Constants.array;
export const isEmptyPhotosReviews = (state: RootState, itemId: Id) =>
  selectAllPhotosReviews(state, itemId).length === 0;
export const selectPhotosReviews = createSelector(selectAllPhotosReviews, photos =>
  photos.slice(0, Constants.maxPhotosReviews),
);
export const selectOnlyPhotosReviews = createSelector(selectAllPhotosReviews, photos =>
  photos.map(({src}) => src),
);
export const selectFirstPhotoReviewId = (state: RootState, itemId: Id) =>
  selectAllPhotosReviews(state, itemId)[0]?.reviewId;

const MAX_EVALUATION_ITEMS = 10;
export const getItemsForEvaluation = createSelector(
  ({catalog}: RootState) => catalog.itemsForEvaluation,
  items => items?.slice(0, MAX_EVALUATION_ITEMS),
);
