import type {ItemReview} from 'App/api/records/review';
import {toList} from 'App/helpers/server/answers';

/** A review as the server sends it. */
export type ServerReview = {
  user?: {name?: string; email?: string} | null;
  item_comment_status?: {id?: number; name?: string} | null;
  [field: string]: unknown;
};

export const getTransformedReview = (review: ServerReview): ItemReview =>
  ({
    id: review.id,
    item: review.item,
    ratingId: review.rating_id,
    message: review.message,
    isAnonymously: review.is_anonymously,
    createdAt: review.created_at,
    userId: review.user_id,
    userName: review.user?.name || review.user?.email || '',
    itemCommentStatusId: review.item_comment_status?.id ?? 0,
    itemCommentStatus: review.item_comment_status?.name ?? '',
    photos: review.item_comment_photos,
    hasItemPurchased: review.has_item_purchased,
    likes: review.count_reaction_positive,
    dislikes: review.count_reaction_negative,
    userReaction: review.user_reaction,
    messageReply: review.message_reply,
    moderatorComment: review.moderator_comment,
    notRated: review.not_rated,
    modifier_info: review.modifier_info,
    modifiers_info: review.modifiers_info,
    onlyRatingReview: review.only_raiting_review,
  }) as ItemReview;

export const getTransformedReviews = (reviews?: readonly ServerReview[] | null): ItemReview[] =>
  toList(reviews).map(getTransformedReview);
