/**
 * Script tag that loads a provider's captcha. If the script fails to load, the page reports an
 * error to the app.
 */
export const getCaptchaScript = (address: string) =>
  `<script src="${address}" async defer onerror="post({error: true})"></script>`;
