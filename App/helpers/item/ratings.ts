import type {ServerItem} from 'App/api/records/item';
import {roundToPrecision} from 'App/helpers/text/numbers';

/**
 * Returns the average rating and the number of reviews, or 0 if there are none. Rounds the average,
 * because some services send 4.9166666666667.
 */
export const getItemRating = (item: Partial<ServerItem>) => ({
  average: roundToPrecision(
    item.averageRating || item.mean_rating || item.meanRating || item.rating?.value || 0,
    1,
  ),
  reviewsCount: item.commentsCount || item.comments_count || item.rating?.reviewsCount || 0,
});
