import type {ServerItem} from 'App/api/records/item';
import type {EvaluationItem, ItemReview, ReviewedItem} from 'App/api/records/review';
import {toList} from 'App/helpers/server/coerce';
import {getItemPhotoUrl} from './photos';

type ServerReview = {
  user?: {name?: string; email?: string} | null;
  item_comment_status?: {id?: number; name?: string} | null;
  [field: string]: unknown;
};

/**
 * Item that the user can review. It comes from the item's page, from a review, or from the list of
 * items that the user hasn't rated yet.
 */
export type Reviewable = Partial<ServerItem> | EvaluationItem | ReviewedItem;

export const toReviewedItem = (
  item: Partial<ServerItem & EvaluationItem & ReviewedItem>,
): ReviewedItem => ({
  id: item.id ?? item.itemId,
  sid: item.sid,
  name: item.name,
  photoUrl: item.photoUrl || item.imgUrl || getItemPhotoUrl(item),
});

export const getTransformedReview = (review: ServerReview): ItemReview =>
  ({
    id: review.id,
    item: review.item,
    ratingId: review.rating_id,
    message: review.message,
    isAnonymously: review.is_anonymously,
    createdAt: review.created_at,
    userId: review.user_id,
    // Don't use the email address if the name is missing, because other users would see it.
    userName: review.user?.name || '',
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

export const getAuthor = ({isAnonymously, userName}: ItemReview): string =>
  isAnonymously ? 'Аноним' : userName || 'Покупатель';
