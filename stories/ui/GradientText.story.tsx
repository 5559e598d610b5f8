import {GradientText} from 'App/components/ui/text/GradientText';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

/** Gold stands on dark grounds, such as a banner's. */
export default {title: 'GradientText', args: storyStyles.backgroundBlack} satisfies StoryFile;

export const Regular = () => <GradientText>Тестовое красивое сообщение</GradientText>;
