import {get} from 'App/api/request';
import {hideSecretsInUrl} from 'App/helpers/server/secrets';

const toText = (fields: object): string =>
  JSON.stringify(fields, (_name, value) =>
    typeof value === 'string' ? hideSecretsInUrl(value) : value,
  );

/** Headers allow only ASCII characters, but a link may contain others. */
const toHeaderText = (value: string): string =>
  hideSecretsInUrl(value).replace(/[^ -~]+/g, encodeURIComponent);

/** Analytics collector. It receives each event in the query parameters of a script's URL. */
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
