import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {findSession, getOAuthStep} from './oauthSteps';

const {domainName, domainNameMobile, domainNameTestben} = Constants;
const EVIL = `${domainName}.evil.example`;
const SESSION = AppConfig.idenitityCookie;

test.each([
  [
    'odnoklassniki',
    `${domainName}/oauth/?authclient=odnoklassniki#access_token=key&email=a`,
    {
      type: 'identify',
      token: 'key',
      userUid: '',
      email: 'a',
    },
  ],
  [
    'mailru',
    `${domainName}/oauth/#access_token=key&x_mailru_vid=7`,
    {
      type: 'identify',
      token: 'key',
      userUid: '7',
      email: '',
    },
  ],
  ['mailru', `${EVIL}/oauth/#access_token=key`, undefined],
  ['mailru', 'https://provider.example/?error=access_denied', {type: 'give up'}],
  ['sberid', `${domainName}/auth/`, {type: 'give up'}],
  ['sberid', `${domainNameMobile}/`, {type: 'enter'}],
  ['sberid', `${EVIL}/`, undefined],
  ['sberid', `${domainName}/oauth/?code=1&nonce=2`, {type: 'read session'}],
  ['sberid', `${domainName}/oauth/?code=1`, undefined],
  ['sberid', `${domainNameTestben}/sberid/?code=1`, {type: 'read session'}],
  ['sberid', `${EVIL}/oauth/?code=1&nonce=2`, undefined],
  ['mts', `${domainName}/oauth-registration/`, {type: 'enter'}],
  ['mts', `https://login.mts.ru/?back=${domainName}/oauth-registration/`, undefined],
  ['mts', `${domainName}/`, undefined],
])('%s: finds the next step at %s', (clientId, address, step) => {
  expect(getOAuthStep(clientId, address, false)).toEqual(step);
});

test.each([
  {page: `${domainName}/`, cookies: `a=1; ${SESSION}=b=c==; d=2`, session: 'b=c=='},
  {page: `${domainName}/`, cookies: `old_${SESSION}=1`, session: undefined},
  {page: `${EVIL}/`, cookies: `${SESSION}=1`, session: undefined},
])('finds the session in the cookies of $page', ({page, cookies, session}) => {
  expect(findSession(cookies, page)).toBe(session);
});
