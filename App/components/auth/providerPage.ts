import {AppConfig} from 'App/config/AppConfig';
import type {Provider} from 'App/helpers/user/providers';

type ProviderPage = {clientId: Provider; serverUrl: string; path?: string};

/** Where a sign-in begins: on the site, or with the provider itself. */
export const getProviderPage = ({clientId, serverUrl, path}: ProviderPage): string => {
  if (path) {
    return `${serverUrl}/${path.replace(/^\/+/, '')}`;
  }
  const client = AppConfig.authClients[clientId];
  return 'url' in client ? String(client.url) : serverUrl;
};
