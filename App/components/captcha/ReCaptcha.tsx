import {settings} from 'App/config/settings';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {appManifestSelector} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {CaptchaPage} from './CaptchaPage';
import {getRecaptchaPage} from './captchaPages';

/** Google's captcha. */
export const ReCaptcha = ({onVerify}: {onVerify?: (token: string) => void}) => {
  const isDarkMode = useIsDarkMode();
  const siteKey = useAppSelector(state => appManifestSelector(state)?.pointer);
  const html = getRecaptchaPage({
    siteKey: siteKey || settings.recaptchaSiteKey,
    theme: isDarkMode ? 'dark' : 'light',
    background: isDarkMode ? Colors.grey87 : Colors.white,
  });
  return <CaptchaPage html={html} onVerify={onVerify} />;
};
