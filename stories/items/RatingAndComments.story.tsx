/*
 * Shows RatingAndComments with a rating and a count, in the card form, and with the count alone.
 * The last story passes a text comment instead of either number.
 */
import {RatingAndComments} from 'App/components/items/RatingAndComments';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'RatingAndComments', args: storyStyles.marginHorizontal} satisfies StoryFile;

export const Regular = () => <RatingAndComments averageRating={4.8} commentsCount={1524} />;
export const Card = () => <RatingAndComments averageRating={5} commentsCount={21} isCard />;
export const WithoutRating = () => <RatingAndComments commentsCount={3} />;
export const WithComment = () => <RatingAndComments comment="Арт. 1173477" />;
