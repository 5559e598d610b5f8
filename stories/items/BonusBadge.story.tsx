/*
 * Shows BonusBadge with a bonus of 123, using the shared row style as story arguments.
 */
import {BonusBadge} from 'App/components/items/BonusBadge';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'BonusBadge', args: storyStyles.row} satisfies StoryFile;

export const Regular = () => <BonusBadge bonus={123} />;
