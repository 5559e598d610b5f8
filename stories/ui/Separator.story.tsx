/*
 * Shows the separator line in light and dark mode, switched by a prop and inset by horizontal
 * margins.
 */
import {Separator} from 'App/components/ui/layout/Separator';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Separator', args: storyStyles.marginHorizontal} satisfies StoryFile;

export const Regular = () => <Separator isDarkMode={false} />;
export const RegularDark = () => <Separator isDarkMode />;
