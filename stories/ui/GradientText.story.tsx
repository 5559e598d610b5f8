import {GradientText} from 'App/components/ui/text/GradientText';
import type {StoryFile} from '../helpers/story';

export default {title: 'GradientText'} satisfies StoryFile;

export const Regular = () => <GradientText>Тестовое красивое сообщение</GradientText>;
