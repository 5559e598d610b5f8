import {hideSecretsInUrl, toTextWithoutSecrets} from 'App/helpers/server/secrets';

/** What an outside service may know of a record: no credentials, by name or inside links. */
export const withoutSecrets = (fields: object): Record<string, unknown> =>
  JSON.parse(toTextWithoutSecrets(fields), (_name, value) =>
    typeof value === 'string' ? hideSecretsInUrl(value) : value,
  );
