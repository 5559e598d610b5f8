/*
 * Shows the password field filled, empty and with an error, each also under a store set to dark
 * mode. The stories share one set of props and differ in value and error.
 */
import {PasswordInput} from 'App/components/ui/fields/PasswordInput';
import {iosAction} from '../helpers/action';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile, Variant} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'PasswordInput', args: storyStyles.paddingMedium} satisfies StoryFile;

const field = {
  placeholder: 'Пароль',
  hint: 'Введите ваш пароль',
  onChange: iosAction('onChange'),
};
/**
 * Calls the story as a plain function and puts the elements it returns inside the dark store.
 */
const inDark =
  (variant: Variant): Variant =>
  () => <MockStore state={{user: {mode: 'dark'}}}>{variant()}</MockStore>;

export const Regular = () => <PasswordInput {...field} value="ромашка7" />;
export const Empty = () => <PasswordInput {...field} value="" />;
/**
 * The error is passed in by hand, not computed here: "роза" has four characters, which fits a
 * message asking for more than six.
 */
const WithError = () => (
  <PasswordInput {...field} value="роза" error="Пароль должен содержать больше шести символов" />
);

/**
 * Exported under the name Error, while the local name differs so that the global Error is not
 * shadowed in this module.
 */
export {WithError as Error};
export const DarkModeRegular = inDark(Regular);
export const DarkModeEmpty = inDark(Empty);
export const DarkModeError = inDark(WithError);
