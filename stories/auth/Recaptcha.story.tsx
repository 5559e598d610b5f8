/*
 * Shows the two captcha components, each in a plain and a dark variant. Both report to the same
 * onVerify action.
 */
import {ReCaptcha} from 'App/components/captcha/ReCaptcha';
import {YandexCaptcha} from 'App/components/captcha/YandexCaptcha';
import {action} from '../helpers/action';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile, Variant} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Recaptcha', args: storyStyles.flex} satisfies StoryFile;

const onVerify = action('onVerify');
/**
 * The store wraps the story from outside, so the captcha sees dark mode through state and needs no
 * prop for it.
 */
const inDark =
  (variant: Variant): Variant =>
  () => <MockStore state={{user: {mode: 'dark'}}}>{variant()}</MockStore>;

export const Regular = () => <ReCaptcha onVerify={onVerify} />;
export const RegularDark = inDark(Regular);
export const SmartCaptcha = () => <YandexCaptcha onVerify={onVerify} />;
export const SmartCaptchaDark = inDark(SmartCaptcha);
