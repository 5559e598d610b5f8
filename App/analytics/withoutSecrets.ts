import {hideSecretsInUrl, toTextWithoutSecrets} from 'App/helpers/secrets';

const hideInText = (_name: string, value: unknown): unknown =>
  typeof value === 'string' ? hideSecretsInUrl(value) : value;

/** What an outside service may know of a record: no credentials, by name or inside links. */
export const withoutSecrets = (fields: object): Record<string, unknown> =>
  JSON.parse(toTextWithoutSecrets(fields), hideInText);

/** JSON text whose links hold nothing that signs a user in. Its own fields all stay. */
export const toTextWithSafeLinks = (fields: object): string => JSON.stringify(fields, hideInText);
