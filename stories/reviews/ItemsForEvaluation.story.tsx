/*
 * Shows one ItemsForEvaluation card at a fixed width, with handlers for pressing and closing it.
 */
import type {EvaluationItem} from 'App/api/records/review';
import {ItemsForEvaluation} from 'App/components/reviews/ItemsForEvaluation';
import {action} from '../helpers/action';
import {evaluationItemsMock} from '../helpers/reviewSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'ItemsForEvaluation', args: storyStyles.paddingMedium} satisfies StoryFile;

/**
 * The cast has no effect at run time, so the samples must hold at least one item.
 */
export const Regular = () => (
  <ItemsForEvaluation
    item={evaluationItemsMock.items[0] as EvaluationItem}
    width={288}
    onPress={action('onPress')}
    onPressCross={action('onPressCross')}
  />
);
