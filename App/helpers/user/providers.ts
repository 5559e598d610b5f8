import type {SocialNetwork} from 'App/api/records/user';
import type {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';

/** Those who vouch for a user, by the names that the server has for them. */
export type Provider = keyof typeof AppConfig.authClients;

const isProvider = (name?: string): name is Provider =>
  !!name && Object.hasOwn(Constants.socialIcons, name);

/** Through whom one can sign in, of those that the server lists. */
export const getProviders = (networks: readonly SocialNetwork[] = []): Provider[] =>
  networks.map(network => network.const).filter(isProvider);

const REPORTED_NAMES: Record<string, string> = {sberid: 'sber', tinkoff: 't-bank'};

/** What a sign-in through a provider is called in reports. */
export const getSignInMethod = (provider: string): string => REPORTED_NAMES[provider] ?? provider;
