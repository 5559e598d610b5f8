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

type CaptchaContentProps = {type: CaptchaType; onClose: (token?: string) => void};

const CaptchaContent = ({type, onClose}: CaptchaContentProps) => {
  const navigation = useNavigation();
  const [isSolved, setIsSolved] = useState(false);
  const token = useRef<string>(undefined);
  const {View} = CAPTCHAS[type];

  // Call `onClose` on unmount, so that it also runs if the user goes back. Without a solution, the
  // token is undefined.
  const close = useEffectEvent(() => onClose(token.current));
  useEffect(() => () => close(), []);

  useEffect(() => {
    if (!isSolved) {
      return;
    }
    // Let the user see the check mark before the page closes.
    const timer = setTimeout(navigation.goBack, TimeDelay.delay500);
    return () => clearTimeout(timer);
  }, [isSolved, navigation]);

  const accept = (solution: string) => {
    token.current = solution;
    setIsSolved(true);
  };
  return <View onVerify={accept} />;
};

/**
 * Opens a page with a captcha. The page closes once the captcha is solved. If the user closes it
 * before, `onSolved` isn't called.
 */
export const openCaptcha = (type: CaptchaType, onSolved: (captcha: Captcha) => void) => {
  const onClose = (token?: string) => token && onSolved({type, token});
  getInstance()?.push('ContentClosable', {
    title: CAPTCHAS[type].title,
    content: <CaptchaContent type={type} onClose={onClose} />,
  });
};
