import {AppConfig} from 'App/config/AppConfig';
import type {Provider} from 'App/helpers/user/providers';

type ProviderPage = {clientId: Provider; serverUrl: string; path?: string};

/**
 * URL that starts the sign-in: on the website if there is a `path`, otherwise at the provider. If
 * the provider has no URL, returns the website's home page.
 */
export const getProviderUrl = ({clientId, serverUrl, path}: ProviderPage): string => {
  if (path) {
    return `${serverUrl}/${path.replace(/^\/+/, '')}`;
  }
  const client = AppConfig.authClients[clientId];
  return 'url' in client ? String(client.url) : serverUrl;
};
