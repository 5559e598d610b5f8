import {get} from 'App/api/request';
import {hideSecretsInUrl} from 'App/helpers/server/secrets';

/** Links among the values keep nothing that signs a user in. */
const toText = (fields: object): string =>
  JSON.stringify(fields, (_name, value) =>
    typeof value === 'string' ? hideSecretsInUrl(value) : value,
  );

/** A header takes only Latin letters, and a link may hold others. */
const toHeaderText = (value: string): string =>
  hideSecretsInUrl(value).replace(/[^ -~]+/g, encodeURIComponent);

/** The analytics collector takes an event as the parameters of a script's address. */
export const ivuMethods = {
  ivuLogEvent: (
    name: string,
    data: object = {},
    info: object = {},
    {headers = {}}: {headers?: Record<string, string>} = {},
  ) =>
    get(
      '/watch.js',
      {v: 6, 'source-id': 2, d: toText(data), n: name, i: toText(info)},
      {
        headers: Object.fromEntries(
          Object.entries(headers).map(([header, value]) => [header, toHeaderText(value)]),
        ),
      },
    ),
};
