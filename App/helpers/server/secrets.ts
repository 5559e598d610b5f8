const SECRET_NAME =
  /password|token|secret|cookie|hash|csrf|cvv|cvc|passport|pin_?code|(api|auth|access|private|session)_?key|^authorization$|^(sms_?|confirm(ation)?_?)?code$|^card(_?(data|number))?$|^pan$|^pin$|^bank_detail/i;

const hideSecret = (name: string, value: unknown): unknown =>
  value && SECRET_NAME.test(name) ? '***' : value;

/** What logs and analytics may know of a value: as JSON text, with everything named like a secret starred out. */
export const toTextWithoutSecrets = (value: unknown): string =>
  JSON.stringify(value, hideSecret) ?? '';

export const hideSecrets = <Fields extends object>(fields: Fields): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [name, hideSecret(name, value)]),
  );

/** Parameters: those behind "?" and "#", then those of a link that is a parameter itself. */
const PARAMETERS = [
  /([?&#])([^=?&#]+)(=)([^&#]*)/g,
  /(%(?:25)*(?:3F|26|23))([^=&#%]+)(%(?:25)*3D)((?:(?!%(?:25)*(?:26|23))[^&#])*)/gi,
];

/** No real link lies deeper in others. Each step takes twice the time of the one before. */
const MAX_DEPTH = 6;

/** Some links lie in another one as they are, with a "?" of their own. */
const hideParameters = (url: string, depth = 0): string =>
  depth > MAX_DEPTH
    ? '***'
    : PARAMETERS.reduce(
        (text, parameter) =>
          text.replace(
            parameter,
            (_, start, name, equals, value) =>
              `${start}${name}${equals}${hideSecret(name, hideParameters(value, depth + 1))}`,
          ),
        url,
      );

/** Links can hold what signs a user in. All that is reported goes through here. */
export const hideSecretsInUrl = (url: string): string =>
  hideParameters(url)
    .replace(/(login-by-hash\/)[^/?#]+/, '$1***')
    .replace(/(:\/\/)[^/?#\s@]+@/g, '$1***@');
