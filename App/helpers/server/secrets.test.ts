import {hideSecretsInUrl} from './secrets';

test.each([
  [
    'a token in the fragment',
    'https://app/cb?state=1#access_token=abc&expires_in=60',
    'state=1#access_token=***&expires_in=60',
  ],
  [
    'a token after a path in the fragment',
    'tavimart://cb#/done?id_token=abc',
    'tavimart://cb#/done?id_token=***',
  ],
  [
    'a sign-in code in the fragment',
    'tavimart://cb#/done?code=abc',
    'tavimart://cb#/done?code=***',
  ],
  [
    'a token in a nested link',
    '/login?next=https://app/cb?token=abc&id=5',
    'next=https://app/cb?token=***&id=5',
  ],
  ['a user name and password', 'https://anna:abc@site/?id=5', 'https://***@site/?id=5'],
  [
    'a sign-in hash in the path',
    'https://site/login-by-hash/abc#top',
    'https://site/login-by-hash/***#top',
  ],
  [
    'a token in an encoded nested link',
    '/login?retpath=https%3A%2F%2Fapp%2Fcb%23access_token%3Dabc%26id%3D5&page=2',
    'cb%23access_token%3D***%26id%3D5&page=2',
  ],
  [
    'a token in a nested link that is encoded twice',
    '/a?to=%252Fcb%253Fpage%253D1%2526token%253Dabc',
    '%253Fpage%253D1%2526token%253D***',
  ],
])('hideSecretsInUrl hides %s', (_, address, visibleText) => {
  expect(hideSecretsInUrl(address)).toContain(visibleText);
  expect(hideSecretsInUrl(address)).not.toContain('abc');
});

test('hideSecretsInUrl keeps a link without secrets unchanged', () => {
  const address = '/medium.com/@anna?sort=price#reviews';
  expect(hideSecretsInUrl(address)).toBe(address);
});

test('hiding secrets takes less than a second even for a link with deeply nested links', () => {
  const start = Date.now();
  const address = `/?token=abc&${'?a=%3Fb%3D'.repeat(18)}abc`;
  expect(hideSecretsInUrl(address)).not.toContain('abc');
  expect(Date.now() - start).toBeLessThan(1000);
});
