const SECRET_NAME =
  /password|token|secret|cookie|hash|(api|auth|access|private)_?key|^authorization$|^pin(_?code)?$|^bank_detail|^passport/i;

const hideSecret = (name: string, value: unknown): unknown =>
  value && SECRET_NAME.test(name) ? '***' : value;

/** What logs and analytics may know of a value: as JSON text, with everything named like a secret starred out. */
export const toTextWithoutSecrets = (value: unknown): string =>
  JSON.stringify(value, hideSecret) ?? '';

export const hideSecrets = <Fields extends object>(fields: Fields): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [name, hideSecret(name, value)]),
  );

/** Links can hold what signs a user in. */
export const hideSecretsInUrl = (url: string): string =>
  url
    .replace(
      /([?&])([^=&]+)=([^&]*)/g,
      (_, start, name, value) => `${start}${name}=${hideSecret(name, value)}`,
    )
    .replace(/(login-by-hash\/)[^/?]+/, '$1***');
