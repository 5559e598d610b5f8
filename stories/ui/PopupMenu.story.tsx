/*
 * Shows the popup menu in light and dark mode with the same three labels and one press handler, so
 * the two stories differ only in the isDarkMode flag.
 */
import {PopupMenu} from 'App/components/ui/pickers/PopupMenu';
import {iosAction} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'PopupMenu', args: storyStyles.marginLeft} satisfies StoryFile;

const actions = ['Добавить в избранное', 'Удалить из корзины', 'Отмена'];
const onPress = iosAction('Popup Pressed');

export const Regular = () => <PopupMenu isDarkMode={false} actions={actions} onPress={onPress} />;
export const RegularDark = () => <PopupMenu isDarkMode actions={actions} onPress={onPress} />;
