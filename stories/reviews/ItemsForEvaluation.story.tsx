import {ItemsForEvaluation} from 'App/components/reviews/ItemsForEvaluation';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'ItemsForEvaluation', args: storyStyles.paddingMedium} satisfies StoryFile;

export const Regular = () => (
  <ItemsForEvaluation
    item={{itemId: 29455, sid: 302945, name: 'Ножницы портновские «Ателье», 26 см, чёрные'}}
    width={288}
    onPress={action('onPress')}
    onPressCross={action('onPressCross')}
  />
);
