import type {SocialNetwork} from 'App/api/records/user';
import type {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';

/** Name of a sign-in provider, as the server sends it. */
export type Provider = keyof typeof AppConfig.authClients;

const isProvider = (name?: string): name is Provider =>
  !!name && Object.hasOwn(Constants.socialIcons, name);

export const getProviders = (networks: readonly SocialNetwork[] = []): Provider[] =>
  networks.map(network => network.const).filter(isProvider);

const REPORTED_NAMES: Record<string, string> = {sberid: 'sber', tinkoff: 't-bank'};

/** Returns the name of a sign-in provider for analytics. */
export const getSignInMethod = (provider: string): string => REPORTED_NAMES[provider] ?? provider;
