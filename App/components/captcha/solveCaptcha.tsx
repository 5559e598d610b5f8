/*
 * Wraps a captcha page in a promise. The widget's token goes into a ref and starts a short timer
 * that navigates back, and the unmount that follows passes the token to `onClose`, which resolves
 * the promise.
 */
import type {Captcha, CaptchaType} from 'App/api/records/user';
import {TimeDelay} from 'App/config/TimeDelay';
import {getInstance} from 'App/navigation/navigationHandle';
import {useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {ReCaptcha} from './ReCaptcha';
import {YandexCaptcha} from './YandexCaptcha';

const CAPTCHAS = {
  google: {title: 'reCaptcha', View: ReCaptcha},
  yandex: {title: 'SmartCaptcha', View: YandexCaptcha},
};

type OpenCaptchaProps = {type: CaptchaType; onClose: (token?: string) => void};

const OpenCaptcha = ({type, onClose}: OpenCaptchaProps) => {
  const navigation = useNavigation();
  const [isSolved, setIsSolved] = useState(false);
  const token = useRef<string>(undefined);
  const {View} = CAPTCHAS[type];

  const close = useEffectEvent(() => onClose(token.current));
  // Unmounting is the one place that reports the result, so a solved captcha and a cancelled one
  // take the same path.
  useEffect(() => () => close(), []);

  useEffect(() => {
    if (!isSolved) {
      return;
    }
    // The buyer sees the tick.
    const timer = setTimeout(navigation.goBack, TimeDelay.delay500);
    // If the user goes back during the delay, this stops a second `goBack`. The token is already
    // stored, so the captcha still counts as solved.
    return () => clearTimeout(timer);
  }, [isSolved, navigation]);

  const accept = (solution: string) => {
    token.current = solution;
    setIsSolved(true);
  };
  return <View onVerify={accept} />;
};

/** Has the buyer solve a captcha on a page over the form. Resolves when it closes, to nothing if it isn't solved. */
export const solveCaptcha = (type: CaptchaType) =>
  new Promise<Captcha | undefined>(resolve => {
    const onClose = (token?: string) => resolve(token ? {type, token} : undefined);
    getInstance()?.push('ContentClosable', {
      title: CAPTCHAS[type].title,
      content: <OpenCaptcha type={type} onClose={onClose} />,
    });
  });
