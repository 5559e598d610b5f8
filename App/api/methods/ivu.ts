import {get} from 'App/api/request';

/** The collector of analytics. */
export const ivuMethods = {
  ivuLogEvent: (
    name: string,
    data: object = {},
    info: object = {},
    options?: {headers?: Record<string, string>},
  ) =>
    get(
      '/watch.js',
      {v: 6, 'source-id': 2, d: JSON.stringify(data), n: name, i: JSON.stringify(info)},
      options,
    ),
};
