/*
 * Shows the phone input with a hint, with an error in place of the hint, and with hidden text
 * entry.
 */
import {InputBlock} from 'App/components/blocks/form/InputBlock';
import type {StoryFile} from '../helpers/story';

export default {title: 'InputBlock'} satisfies StoryFile;

const field = {
  value: '',
  label: 'Телефон получателя',
  placeholder: '+7 900 000-00-00',
  blockStyle: {marginHorizontal: 24},
};
const hint = 'На него придёт код для получения заказа';

export const Regular = () => <InputBlock {...field} hint={hint} />;
export const Dark = Regular;
const WithError = () => <InputBlock {...field} error="Проверьте номер" />;

/**
 * The alias gives the story the name Error without shadowing the global Error inside the module.
 */
export {WithError as Error};
export const Secure = () => <InputBlock {...field} hint={hint} secureTextEntry />;
