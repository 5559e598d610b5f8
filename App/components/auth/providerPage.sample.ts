import {Constants} from 'App/config/Constants';
import {getSamplePage} from 'App/helpers/samplePage';
import type {Provider} from 'App/helpers/user/providers';
import type {getProviderUrl as getPage} from './providerPage';

const {domainName} = Constants;

/** URL that the provider redirects to after a successful sign-in. */
const getReturnUrl = (clientId: Provider, token: string) => {
  switch (clientId) {
    case 'sberid':
      return `${domainName}/`;
    case 'mts':
      return `${domainName}/oauth-registration/`;
    default:
      return `${domainName}/oauth/?authclient=${clientId}#access_token=${token}`;
  }
};

/** Page of the sample shop's own provider. The user chooses there whether the sign-in succeeds. */
export const getProviderUrl: typeof getPage = ({clientId}) => {
  const existingUser = {title: 'Войти как Анна Соколова', address: getReturnUrl(clientId, 'anna')};
  const newUser = {title: 'Войти как новый покупатель', address: getReturnUrl(clientId, 'new')};
  const refusal = {title: 'Отказаться', address: `${domainName}/oauth/?error=access_denied`};
  // The return URLs of MTS and Sber ID contain no token that could identify the user. Offer only
  // one user for each of them.
  let users = [existingUser, newUser];
  if (clientId === 'mts') {
    users = [newUser];
  } else if (clientId === 'sberid') {
    users = [existingUser];
  }
  return getSamplePage({
    owner: 'Пример ID',
    title: 'Кто вы?',
    text: 'Это демоверсия. В настоящем магазине здесь откроется страница входа выбранного сервиса.',
    buttons: [...users, refusal],
  });
};
