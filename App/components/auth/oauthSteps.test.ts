import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {findSession, getOAuthStep} from './oauthSteps';

const {domainName, domainNameMobile, domainNameTestben} = Constants;
const EVIL = `${domainName}.evil.example`;
const SESSION = AppConfig.idenitityCookie;

const sessionStep = {type: 'read session'};

test.each([
  [
    'a token in the URL identifies the user',
    'odnoklassniki',
    `${domainName}/oauth/?authclient=odnoklassniki#access_token=key&email=a`,
    {type: 'identify', token: 'key', userUid: '', email: 'a'},
  ],
  [
    'a token may come with a user id',
    'mailru',
    `${domainName}/oauth/#access_token=key&x_mailru_vid=7`,
    {type: 'identify', token: 'key', userUid: '7', email: ''},
  ],
  ['ignores a token on another site', 'mailru', `${EVIL}/oauth/#access_token=key`, undefined],
  [
    'gives up if the user denies access',
    'mailru',
    'https://provider.example/?error=access_denied',
    {type: 'give up'},
  ],
  ["gives up on the website's sign-in page", 'sberid', `${domainName}/auth/`, {type: 'give up'}],
  ["signs in on the website's home page", 'sberid', `${domainNameMobile}/`, {type: 'enter'}],
  ['ignores the home page of another site', 'sberid', `${EVIL}/`, undefined],
  [
    'reads the session on a page with a code and a nonce',
    'sberid',
    `${domainName}/oauth/?code=1&nonce=2`,
    sessionStep,
  ],
  ['ignores a code without a nonce', 'sberid', `${domainName}/oauth/?code=1`, undefined],
  [
    'needs no nonce on the test website',
    'sberid',
    `${domainNameTestben}/sberid/?code=1`,
    sessionStep,
  ],
  ['ignores a code on another site', 'sberid', `${EVIL}/oauth/?code=1&nonce=2`, undefined],
  [
    'MTS: signs in on the sign-up page',
    'mts',
    `${domainName}/oauth-registration/`,
    {type: 'enter'},
  ],
  [
    "MTS: ignores a provider's page that links to the sign-up page",
    'mts',
    `https://login.mts.ru/?back=${domainName}/oauth-registration/`,
    undefined,
  ],
  ['MTS: ignores the home page', 'mts', `${domainName}/`, undefined],
])('%s', (_name, clientId, address, step) => {
  expect(getOAuthStep(clientId, address)).toEqual(step);
});

test.each([
  {
    name: 'finds the session among other cookies',
    page: `${domainName}/`,
    cookies: `a=1; ${SESSION}=b=c==; d=2`,
    session: 'b=c==',
  },
  {
    name: 'ignores a cookie with a similar name',
    page: `${domainName}/`,
    cookies: `old_${SESSION}=1`,
    session: undefined,
  },
  {
    name: 'ignores the session of another site',
    page: `${EVIL}/`,
    cookies: `${SESSION}=1`,
    session: undefined,
  },
])('$name', ({page, cookies, session}) => {
  expect(findSession(cookies, page)).toBe(session);
});
