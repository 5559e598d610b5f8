import {hideSecretsInUrl, toTextWithoutSecrets} from 'App/helpers/server/secrets';

/** Copies an object for other companies' services. Credentials are hidden, even inside links. */
export const withoutSecrets = (fields: object): Record<string, unknown> =>
  JSON.parse(toTextWithoutSecrets(fields), (_name, value) =>
    typeof value === 'string' ? hideSecretsInUrl(value) : value,
  );
