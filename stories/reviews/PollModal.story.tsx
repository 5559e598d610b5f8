/*
 * Shows PollModal with the full sample list and with a single item.
 */
import {PollModal} from 'App/components/reviews/PollModal';
import {action} from '../helpers/action';
import {evaluationItemsMock} from '../helpers/reviewSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'PollModal'} satisfies StoryFile;

/**
 * Without a count, slice(0, undefined) runs to the end of the list, so Regular gets every item.
 */
const show = (count?: number) => () => (
  <PollModal
    items={evaluationItemsMock.items.slice(0, count)}
    onPress={action('onPress')}
    onDecline={action('onDecline')}
  />
);

export const Regular = show();
export const Dark = Regular;
export const WithoutBullets = show(1);
