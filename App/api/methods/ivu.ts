import {get} from '../request';

/** The analytics collector takes its events as the parameters of a script's address. */
export const ivuMethods = {
  ivuLogEvent: (name: string, data = '{}', info = '{}', headers?: Record<string, string>) =>
    get('/watch.js', {v: 6, 'source-id': 2, d: data, n: name, i: info}, {headers}),
};
