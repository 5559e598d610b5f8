/*
 * Shows the snackbar with a button, with a bare message and with long texts. Snackbar takes no
 * props here, so show places the data in a mock store for it.
 */
import {Snackbar} from 'App/components/ui/overlays/Snackbar';
import type {SnackbarData} from 'App/store/stuff';
import {noop} from '../helpers/action';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'Snackbar'} satisfies StoryFile;

/**
 * The timestamp is written after the spread, so 0 replaces one given in the data.
 */
const show = (data: SnackbarData) => () => (
  <MockStore state={{stuff: {snackbarData: {...data, timestamp: 0}}}}>
    <Snackbar />
  </MockStore>
);

export const Wish = show({
  icon: 'LinkCheck',
  message: 'В избранном',
  buttonTitle: 'Добавить в список',
  buttonParams: {onPress: noop},
});
export const Info = show({message: 'Не удалось авторизоваться.'});
export const LongTexts = show({
  icon: 'Copy',
  iconParams: {isBig: true},
  message: 'Контрагент удалён, а вместе с ним и все его адреса, счета и сохранённые карты',
  subtitle: 'Общество с ограниченной ответственностью «Северные промыслы и ремёсла»',
  buttonTitle: 'Вернуть',
});
