/*
 * Checks that a link becomes a push of `Info` inside `ContentScreens`. Ordinary links get an
 * absolute address that is also their `referer`, and relative ones `is_content_only=1` too. Back
 * office links keep their address and take the caller's params.
 */
import {Constants} from 'App/config/Constants';
import {getActionForLink} from './getActionForLink';

const {domainName, baseName} = Constants;
const extra = {screenParams: {title: 'Вход'}};

test.each([
  ['a path with params', '/help/?a=1', `${domainName}/help/?a=1&is_content_only=1`],
  ['a path without a slash', 'help', `${domainName}/help?is_content_only=1`],
  ['a path with an anchor', '/help/#phones', `${domainName}/help/?is_content_only=1#phones`],
  ['another website', 'https://pay.example/3ds', 'https://pay.example/3ds'],
  ['a URL without a protocol', '//pay.example/3ds', 'https://pay.example/3ds'],
])('%s opens in the web view', (_case, link, url) => {
  expect(getActionForLink(link, extra)).toMatchObject({
    type: 'PUSH',
    payload: {
      name: 'ContentScreens',
      params: {screen: 'Info', params: {url, referer: url, method: 'GET', pageType: 'web_view'}},
    },
  });
});

test('a link to the back office opens with the params that the caller has passed', () => {
  const url = `https://backend.${baseName}/login`;
  // `title` comes from `extra` and `interceptUrl` from the third argument. Both show up because
  // the back office branch spreads them after the web view defaults.
  expect(getActionForLink(url, extra, {interceptUrl: 'hash'}).payload?.params).toMatchObject({
    params: {url, title: 'Вход', interceptUrl: 'hash'},
  });
});
