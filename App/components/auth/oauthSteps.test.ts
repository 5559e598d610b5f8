/*
 * Checks the two pure functions behind social sign-in with tables of URLs and cookies, without
 * opening a page. The first table maps a provider and a visited URL to the next step, and the
 * second maps a page's cookies to a session id. Both include addresses of a foreign site, which
 * must yield nothing.
 */
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {findSession, getOAuthStep} from './oauthSteps';

const {domainName, domainNameMobile, domainNameTestben} = Constants;
/**
 * Begins with the whole `domainName` but has a different host, so a check that compares only the
 * beginning of the URL would accept it.
 */
const EVIL = `${domainName}.evil.example`;
const SESSION = AppConfig.idenitityCookie;

const sessionStep = {type: 'read session'};

// A row holds the name, the provider, the URL and the expected step, where undefined means that
// the sign-in continues on the page. Parameters missing from the URL are expected as empty
// strings: `#access_token=key&email=a` gives the email `a` and an empty `userUid`.
test.each([
  [
    'a token in the URL identifies the user',
    'odnoklassniki',
    `${domainName}/oauth/?authclient=odnoklassniki#access_token=key&email=a`,
    {type: 'identify', token: 'key', userUid: '', email: 'a'},
  ],
  [
    'the URL with a token may also contain a user id',
    'mailru',
    `${domainName}/oauth/#access_token=key&x_mailru_vid=7`,
    {type: 'identify', token: 'key', userUid: '7', email: ''},
  ],
  ['a token on another site is ignored', 'mailru', `${EVIL}/oauth/#access_token=key`, undefined],
  [
    'the sign-in ends if the user denies access',
    'mailru',
    'https://provider.example/?error=access_denied',
    {type: 'give up'},
  ],
  [
    "a redirect to the website's sign-in page ends the sign-in",
    'sberid',
    `${domainName}/auth/`,
    {type: 'give up'},
  ],
  [
    "a redirect to the website's home page signs the user in",
    'sberid',
    `${domainNameMobile}/`,
    {type: 'enter'},
  ],
  ['a redirect to the home page of another site is ignored', 'sberid', `${EVIL}/`, undefined],
  [
    'after a redirect with a code and a nonce, the app reads the session from the page',
    'sberid',
    `${domainName}/oauth/?code=1&nonce=2`,
    sessionStep,
  ],
  [
    'a redirect with a code but no nonce is ignored',
    'sberid',
    `${domainName}/oauth/?code=1`,
    undefined,
  ],
  [
    'after a redirect to the test website, the app reads the session even without a nonce',
    'sberid',
    `${domainNameTestben}/sberid/?code=1`,
    sessionStep,
  ],
  ['a code on another site is ignored', 'sberid', `${EVIL}/oauth/?code=1&nonce=2`, undefined],
  [
    "a redirect from MTS to the website's sign-up page signs the user in",
    'mts',
    `${domainName}/oauth-registration/`,
    {type: 'enter'},
  ],
  [
    "a page of MTS is ignored, even if its URL contains the website's sign-up page",
    'mts',
    `https://login.mts.ru/?back=${domainName}/oauth-registration/`,
    undefined,
  ],
  ["a redirect from MTS to the website's home page is ignored", 'mts', `${domainName}/`, undefined],
])('social sign-in: %s', (_name, clientId, address, step) => {
  // The third argument is omitted, so the page counts as loaded.
  expect(getOAuthStep(clientId, address)).toEqual(step);
});

// In the first case the text splits at `;` into three cookies. The second one starts with the
// session name and `=`, and only that start is cut off, so the value `b=c==` keeps its own equals
// signs.
test.each([
  {
    name: 'the session is found among other cookies',
    page: `${domainName}/`,
    cookies: `a=1; ${SESSION}=b=c==; d=2`,
    session: 'b=c==',
  },
  {
    name: 'a cookie with a similar name is ignored',
    page: `${domainName}/`,
    cookies: `old_${SESSION}=1`,
    session: undefined,
  },
  {
    name: 'a session of another site is ignored',
    page: `${EVIL}/`,
    cookies: `${SESSION}=1`,
    session: undefined,
  },
])('social sign-in: $name', ({page, cookies, session}) => {
  expect(findSession(cookies, page)).toBe(session);
});
