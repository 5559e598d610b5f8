/*
 * Shows LikeAndDislikeRow with fixed counts in its liked, disliked, neutral, reduced and disabled
 * forms.
 */
import {LikeAndDislikeRow} from 'App/components/reviews/LikeAndDislikeRow';
import type {ComponentProps} from 'react';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'LikeAndDislikeRow', args: storyStyles.paddingMedium} satisfies StoryFile;

/**
 * props come last, so a story can replace the counts and handlers as well as add flags.
 */
const show = (props: ComponentProps<typeof LikeAndDislikeRow>) => () => (
  <LikeAndDislikeRow
    likes={12}
    dislikes={3}
    onPressLike={action('onPressLike')}
    onPressDislike={action('onPressDislike')}
    {...props}
  />
);

export const Regular = show({});
export const RegularDark = Regular;
export const Liked = show({isLike: true});
/**
 * false is a state of its own here: Liked passes true, and Regular leaves isLike out.
 */
export const Disliked = show({isLike: false});
export const WithoutDislike = show({isDislikeHidden: true});
export const WithoutDislikeDark = WithoutDislike;
export const Disabled = show({isDisabledButtons: true});
