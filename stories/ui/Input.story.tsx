/*
 * Presents the text field as plain, password and multiline, with error states for each kind. Light
 * stories are plain functions, and their dark twins are made by inDark, which wraps the same
 * variant in a store with dark mode on. Shared texts and one change handler keep the variants
 * comparable.
 */
import {Input} from 'App/components/ui/fields/Input';
import {deviceConfig} from 'App/config/deviceConfig';
import {iosAction} from '../helpers/action';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile, Variant} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Input', args: storyStyles.paddingMedium} satisfies StoryFile;

const onChange = iosAction('onChange');

/**
 * Calls the variant as a plain function inside the dark store. Since inDark receives the function
 * at module load, a light story has to be declared above its dark twin.
 */
const inDark =
  (variant: Variant): Variant =>
  () => <MockStore state={{user: {mode: 'dark'}}}>{variant()}</MockStore>;

const hint = 'Поясняющий текст';
const texts = {label: 'Подсказка', placeholder: 'Плейсхолдер', hint};
const password = {
  label: 'Введите пароль',
  placeholder: 'Пароль',
  hint: 'Должен содержать не менее 6 символов',
};
/**
 * The order in both arrays matters: the first string becomes LONG_TEXT, the second LONG_ERROR. iOS
 * gets the shorter pair.
 */
const [LONG_TEXT, LONG_ERROR] = deviceConfig.isIOS
  ? [
      'Многострочный текст на три строки, чтобы показать, как много можно написать ',
      'Текст показывает, как много можно писать в валидации, но лучше не надо',
    ]
  : [
      'Многострочный текст на несколько строк, чтобы показать, как много можно написать при желании',
      'Поясняющий текст, показывающий, как много можно написать в валидации, но лучше не надо',
    ];

export const Regular = () => <Input {...texts} onChange={onChange} />;
export const RegularDark = inDark(Regular);
/**
 * The error repeats the hint string, so both messages have the same length.
 */
const WithError = () => (
  <Input {...texts} onChange={onChange} keyboardType="default" error={hint} />
);

/**
 * Exported under another name because a local constant called Error would shadow the global Error
 * in this module.
 */
export {WithError as Error};
export const ErrorDark = inDark(WithError);
export const Password = () => <Input {...password} onChange={onChange} secureTextEntry />;
export const PasswordDark = inDark(Password);
export const PasswordError = () => (
  <Input
    {...password}
    onChange={onChange}
    secureTextEntry
    error="Для входа в аккаунт укажите пароль"
  />
);
export const PasswordErrorDark = inDark(PasswordError);
export const Multiline = () => (
  <Input label="Подсказка" value={LONG_TEXT} hint={hint} multiline onChange={onChange} />
);
export const MultilineDark = inDark(Multiline);
export const MultilineEmpty = () => (
  <Input label="Подсказка" hint={hint} multiline onChange={onChange} />
);
export const MultilineEmptyDark = inDark(MultilineEmpty);
export const MultilineError = () => (
  <Input
    label="Подсказка"
    value={LONG_TEXT}
    hint={hint}
    multiline
    error={LONG_ERROR}
    onChange={onChange}
  />
);
export const MultilineErrorDark = inDark(MultilineError);
