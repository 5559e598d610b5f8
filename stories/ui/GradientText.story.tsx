import {GradientText} from 'App/components/ui/text/GradientText';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

/** Golden text is used on dark backgrounds, for example on banners. */
export default {title: 'GradientText', args: storyStyles.backgroundBlack} satisfies StoryFile;

export const Regular = () => <GradientText>Тестовое красивое сообщение</GradientText>;
