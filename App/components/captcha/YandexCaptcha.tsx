import {settings} from 'App/config/settings';
import {useAppSelector} from 'App/helpers/hooks/store';
import {appManifestSelector} from 'App/store/stuff';
import {useTheme} from 'App/theme/theme';
import {useState} from 'react';
import {Dimensions} from 'react-native';
import {CaptchaPage} from './CaptchaPage';
import {getSmartCaptchaPage} from './captchaPages';

/** Returns the top margin that keeps the widget near the middle of the screen. */
const getGap = () => Dimensions.get('window').height / 2 - 120;

export const YandexCaptcha = ({onVerify}: {onVerify?: (token: string) => void}) => {
  const theme = useTheme();
  // The manifest can replace the built-in site key.
  const siteKey = useAppSelector(state => appManifestSelector(state)?.pointer_ya);
  // Calculate the margin only once, because a new one would reload the captcha.
  const [gap] = useState(getGap);
  const html = getSmartCaptchaPage({
    siteKey: siteKey || settings.smartCaptchaSiteKey,
    gap,
    background: theme.background,
  });
  return <CaptchaPage html={html} onVerify={onVerify} />;
};
