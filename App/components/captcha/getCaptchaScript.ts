/** The script of a provider, which draws its captcha. The page tells the app if it doesn't come. */
export const getCaptchaScript = (address: string) =>
  `<script src="${address}" async defer onerror="tell({error: true})"></script>`;
