import type {SocialUser} from 'App/api/records/user';
import {get} from 'App/api/request';
import {AppConfig} from 'App/config/AppConfig';
import {md5} from 'js-md5';

const {authClients} = AppConfig;

type Provider = keyof typeof authClients;
type Params = Record<string, string>;

/**
 * Returns the parameters as the providers expect them in a signature: sorted by name, without
 * separators.
 */
const toSignedText = (params: Params): string =>
  Object.keys(params)
    .sort()
    .map(name => `${name}=${params[name]}`)
    .join('');

/**
 * Query parameters by provider. Some providers expect a signature, which proves that the request
 * comes from the app.
 */
const QUERIES: {[Name in Provider]?: (token: string, userUid: string) => Params} = {
  mailru: (token, userUid) => {
    const {apiParams, clientPrivate} = authClients.mailru;
    const params = {...apiParams, format: 'json', secure: '0', session_key: token};
    return {...params, sig: md5(userUid + toSignedText(params) + clientPrivate)};
  },
  odnoklassniki: token => {
    const {apiParams, clientSecret} = authClients.odnoklassniki;
    const params = {...apiParams, format: 'json'};
    const sig = md5(toSignedText(params) + md5(token + clientSecret));
    return {...params, access_token: token, sig};
  },
  yandex: token => ({format: 'json', oauth_token: token}),
};

export const socialMethods = {
  /** One of the providers returns a list that contains the user. */
  getUserFromSocialNW: (provider: Provider, token: string, userUid = '') => {
    const baseURL = authClients[provider].api;
    const toQuery = QUERIES[provider];
    if (!baseURL || !toQuery) {
      throw new Error(`${provider} has no request for the signed-in user`);
    }
    return get<SocialUser | SocialUser[]>('', toQuery(token, userUid), {baseURL});
  },
};
