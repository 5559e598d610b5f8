import {getCaptchaScript} from './getCaptchaScript';

/**
 * Message from the captcha's page to the app, sent as JSON. Each message has one field, which names
 * the event.
 */
export type CaptchaMessage = {load?: true; verify?: string; expire?: true; error?: true};

type PageParts = {background: string; body: string; script: string; address: string};

/**
 * Builds a page that loads a provider's widget. Insert values into `script` with `toJson`, so that
 * a "</script>" in them can't end the script.
 */
const toPage = ({background, body, script, address}: PageParts) => `<!DOCTYPE html>
<html lang="ru">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1">
    <style>body { margin: 0; background: ${background}; }</style>
    <script>
      const post = message => window.ReactNativeWebView.postMessage(JSON.stringify(message));
      ${script}
    </script>
    ${getCaptchaScript(address)}
  </head>
  <body>${body}</body>
</html>`;

const toJson = (value: unknown) => JSON.stringify(value).replace(/</g, '\\u003c');

type RecaptchaSettings = {siteKey: string; theme: 'light' | 'dark'; background: string};

export const getRecaptchaPage = ({siteKey, theme, background}: RecaptchaSettings) =>
  toPage({
    background,
    body: '<div style="height: 90vh; display: flex; align-items: center; justify-content: center"><div id="captcha"></div></div>',
    address: 'https://www.google.com/recaptcha/api.js?hl=ru&render=explicit&onload=onCaptchaLoad',
    script: `window.onCaptchaLoad = () => {
        grecaptcha.render('captcha', {
          sitekey: ${toJson(siteKey)},
          theme: ${toJson(theme)},
          size: 'normal',
          callback: token => post({verify: token}),
          'expired-callback': () => post({expire: true}),
          'error-callback': () => post({error: true}),
        });
        post({load: true});
      };`,
  });

type SmartCaptchaSettings = {siteKey: string; gap: number; background: string};

/** Returns the page with Yandex's captcha. `gap` is the space above the captcha. */
export const getSmartCaptchaPage = ({siteKey, gap, background}: SmartCaptchaSettings) =>
  toPage({
    background,
    body: `<div id="captcha" style="margin-top: ${gap}px"></div>`,
    address: 'https://smartcaptcha.yandexcloud.net/captcha.js?render=onload&onload=onCaptchaLoad',
    script: `window.onCaptchaLoad = () => {
        const id = smartCaptcha.render('captcha', {sitekey: ${toJson(siteKey)}, hl: 'ru', webview: true});
        smartCaptcha.subscribe(id, 'success', token => post({verify: token}));
        post({load: true});
      };`,
  });
