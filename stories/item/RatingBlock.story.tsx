/*
 * Shows the item's rating and review count, with and without existing reviews.
 */
import {RatingBlock} from 'App/screens/item/RatingBlock';
import {action} from '../helpers/action';
import {pageItem, withItemPage} from '../helpers/itemPageSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'RatingBlock', decorators: withItemPage} satisfies StoryFile;

const show = (meanRating: number, commentsCount: number, itemSid?: number) => () => (
  <RatingBlock
    itemId={pageItem.id}
    itemSid={itemSid}
    meanRating={meanRating}
    commentsCount={commentsCount}
    onCreateReview={action('onCreateReview')}
    onOpenReviews={action('onOpenReviews')}
  />
);

export const Regular = show(4.6, 4567, pageItem.sid);
export const RegularDark = Regular;
/**
 * Differs from WithoutReviews only in having an `itemSid`; both have zero rating and comments, so
 * the pair shows what that id changes.
 */
export const FirstReview = show(0, 0, pageItem.sid);
export const WithoutReviews = show(0, 0);
