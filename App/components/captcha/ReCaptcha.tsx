/*
 * Builds the reCAPTCHA page from the site key and the app's theme and hands it to `CaptchaPage`,
 * which passes the token to `onVerify`.
 */
import {settings} from 'App/config/settings';
import {useAppSelector} from 'App/helpers/hooks/store';
import {appManifestSelector} from 'App/store/stuff';
import {useTheme} from 'App/theme/theme';
import {CaptchaPage} from './CaptchaPage';
import {getRecaptchaPage} from './captchaPages';

export const ReCaptcha = ({onVerify}: {onVerify?: (token: string) => void}) => {
  const theme = useTheme();
  // The manifest can replace the built-in site key.
  const siteKey = useAppSelector(state => appManifestSelector(state)?.pointer);
  // An empty key in the manifest also falls back to the built-in one, because of `||`.
  const html = getRecaptchaPage({
    siteKey: siteKey || settings.recaptchaSiteKey,
    theme: theme.isDarkMode ? 'dark' : 'light',
    background: theme.background,
  });
  return <CaptchaPage html={html} onVerify={onVerify} />;
};
