import type {ServerItem} from 'App/api/records/item';

/** What buyers think of an item; 0 while nobody has said. */
export const getItemRating = (item: Partial<ServerItem>) => ({
  average: item.averageRating || item.mean_rating || item.meanRating || item.rating?.value || 0,
  reviewsCount: item.commentsCount || item.comments_count || item.rating?.reviewsCount || 0,
});
