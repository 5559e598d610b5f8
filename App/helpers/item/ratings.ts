import type {ServerItem} from 'App/api/records/item';
import {roundToPrecision} from 'App/helpers/text/numbers';

/** What buyers think of an item; 0 while nobody has said. Some services send 4.9166666666667. */
export const getItemRating = (item: Partial<ServerItem>) => ({
  average: roundToPrecision(
    item.averageRating || item.mean_rating || item.meanRating || item.rating?.value || 0,
    1,
  ),
  reviewsCount: item.commentsCount || item.comments_count || item.rating?.reviewsCount || 0,
});
