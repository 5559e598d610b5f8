const SECRET_NAME =
  /password|token|secret|cookie|hash|csrf|cvv|cvc|passport|pin_?code|(api|auth|access|private|session)_?key|^authorization$|^(sms_?|confirm(ation)?_?)?code$|^card(_?(data|number))?$|^pan$|^pin$|^bank_detail/i;

const hideSecret = (name: string, value: unknown): unknown =>
  value && SECRET_NAME.test(name) ? '***' : value;

export const toTextWithoutSecrets = (value: unknown): string =>
  JSON.stringify(value, hideSecret) ?? '';

/** Replaces secrets with asterisks, but doesn't search nested objects. */
export const hideSecrets = <Fields extends object>(fields: Fields): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [name, hideSecret(name, value)]),
  );

/** Match the parameters of a link, and the encoded parameters of a link inside another link. */
const PARAMETERS = [
  /([?&#])([^=?&#]+)(=)([^&#]*)/g,
  /(%(?:25)*(?:3F|26|23))([^=&#%]+)(%(?:25)*3D)((?:(?!%(?:25)*(?:26|23))[^&#])*)/gi,
];

/**
 * Maximum depth of links inside links. No real link is nested so deeply, and each level doubles the
 * processing time.
 */
const MAX_DEPTH = 6;

/**
 * Replaces secret parameters of a link with asterisks. Recursive, because a parameter can contain
 * an unencoded link with its own parameters.
 */
const hideParameters = (url: string, depth = 0): string => {
  if (depth > MAX_DEPTH) {
    return '***';
  }
  let safeUrl = url;
  for (const parameter of PARAMETERS) {
    safeUrl = safeUrl.replace(parameter, (_, start, name, equals, value) => {
      const safeValue = hideSecret(name, hideParameters(value, depth + 1));
      return `${start}${name}${equals}${safeValue}`;
    });
  }
  return safeUrl;
};

/**
 * Hides secrets in a link, such as the token that signs a user in. Use this for every link that is
 * logged or reported.
 */
export const hideSecretsInUrl = (url: string): string =>
  hideParameters(url)
    .replace(/(login-by-hash\/)[^/?#]+/, '$1***')
    .replace(/(:\/\/)[^/?#\s@]+@/g, '$1***@');
