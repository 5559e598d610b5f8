/*
 * Shows the search input when empty, in focus and with text. The Dark variants are the same
 * components under a second name, so a change to a light variant changes its dark one too.
 */
import {SearchInput} from 'App/components/search/SearchInput';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'SearchInput', args: storyStyles.paddingMedium} satisfies StoryFile;

export const Regular = () => <SearchInput />;
export const RegularDark = Regular;
export const Focus = () => <SearchInput focus />;
export const FocusDark = Focus;
export const WithText = () => <SearchInput query="Кепка" />;
export const WithTextDark = WithText;
