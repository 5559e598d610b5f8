/*
 * Reads, writes and deletes item reviews, and manages their photos and reactions. A review must
 * exist before a photo or reaction can be attached, since both requests carry its id. A reaction
 * to a review is later changed or removed by its own id, which comes from the `ReviewReaction`
 * record, not by the review's id.
 */
import type {AttachedFile} from 'App/api/records/file';
import type {ListResponse} from 'App/api/records/list';
import type {ItemReview, ReviewPhoto, ReviewReaction} from 'App/api/records/review';
import {del, get, path, post, put, type UploadOptions, upload} from 'App/api/request';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';

/**
 * One field list serves both parameters, so the list and the single review are requested in the
 * same shape.
 */
const REVIEW_FIELDS = {
  expand: AppConfig.fields.itemReview,
  fields: AppConfig.fields.itemReview,
};

export const reviewMethods = {
  getItemReviews: (itemId?: number, page = 1, userId?: number, sort?: string, filter?: string) =>
    get<ListResponse<ItemReview>>('/item-comment/', {
      'per-page': Constants.perPage,
      item_id: itemId,
      page,
      f: filter || undefined,
      ...REVIEW_FIELDS,
      sort,
      user_force: 1,
      user_id: userId,
    }),

  getItemReview: (reviewId: number | string) =>
    get<ItemReview>(path`/item-comment/${reviewId}`, REVIEW_FIELDS),

  postItemReview: (
    itemId: number,
    ratingId: number,
    userId: number,
    message?: string,
    isAnonymously?: boolean,
  ) =>
    post<ItemReview>('/item-comment/', {
      item_id: itemId,
      // If the user has selected no stars, send null. The server then returns an error that says
      // so.
      rating_id: ratingId || null,
      user_id: userId,
      message,
      is_anonymously: isAnonymously ? 1 : 0,
    }),

  // A rating of 0 is sent as null, as in `postItemReview`. Omitting `isAnonymously` sends 0, so
  // pass the current value to keep a review anonymous.
  updateItemReview: (
    reviewId: number,
    ratingId: number,
    message?: string,
    isAnonymously?: boolean,
  ) =>
    put<ItemReview>(
      path`/item-comment/${reviewId}/`,
      {rating_id: ratingId || null, message, is_anonymously: isAnonymously ? 1 : 0},
      {query: {expand: 'item_comment_photos'}},
    ),

  deleteReview: (reviewId: number) => del(path`/item-comment/${reviewId}/`),

  // A missing `name` is taken from the end of the path: "/tmp/a/photo.png" gives "photo.png". A
  // missing `mime` is sent as JPEG.
  addPhotoToReview: (
    reviewId: number,
    {path: uri = '', mime, name}: AttachedFile,
    options?: UploadOptions,
  ) =>
    upload<ReviewPhoto>(
      '/item-comment-photo/',
      {
        file_path: {uri, type: mime ?? 'image/jpeg', name: name ?? uri.split('/').at(-1) ?? ''},
        item_comment_id: reviewId,
      },
      options,
    ),

  deletePhotoToReview: (photoId: number) => del(path`/item-comment-photo/${photoId}/`),

  postLikeDislikeReview: (isLike: boolean, reviewId: number, userId?: number) =>
    post<ReviewReaction>('/reaction/', {
      user_id: userId,
      item_comment_id: reviewId,
      is_like: isLike,
    }),

  putLikeDislikeReview: (isLike: boolean, reactionId: number) =>
    put<ReviewReaction>(path`/reaction/${reactionId}/`, {is_like: isLike}),

  deleteLikeDislikeReview: (reactionId: number) =>
    del<ReviewReaction>(path`/reaction/${reactionId}/`),

  // Can only send a like, since `is_like` is fixed.
  postLikeDislikeQuestion: (answerId: number, userId?: number) =>
    post('/item-question-reaction/', {
      user_id: userId,
      item_question_id: answerId,
      is_like: true,
    }),

  // Takes the same `answerId` as `postLikeDislikeQuestion`, not a reaction id.
  deleteLikeDislikeQuestion: (answerId: number) => del(path`/item-question-reaction/${answerId}/`),
};
