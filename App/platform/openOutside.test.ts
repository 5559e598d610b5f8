import {Linking} from 'react-native';
import {openOutside} from './openOutside';

const INTENT = 'intent://pay?id=1#Intent;scheme=bank;package=ru.bank;';

test.each([
  ['its app', `${INTENT}end`, ['bank://pay?id=1']],
  [
    'its fallback page if the app is missing',
    `${INTENT}S.browser_fallback_url=https%3A%2F%2Fbank.ru%2Fpay%3Fid%3D1;end`,
    ['bank://pay?id=1', 'https://bank.ru/pay?id=1'],
  ],
  [
    'the store if the app is missing and the fallback page is invalid',
    `${INTENT}S.browser_fallback_url=file%3A%2F%2Fa;end`,
    ['bank://pay?id=1', 'market://details?id=ru.bank'],
  ],
])('an Android intent link opens %s', async (_target, link, tried) => {
  const open = jest.spyOn(Linking, 'openURL').mockReset();
  open.mockImplementation(async url => {
    if (url !== tried.at(-1)) {
      throw new Error('No app for it');
    }
  });
  expect(await openOutside(link)).toBe(true);
  expect(open.mock.calls.flat()).toEqual(tried);
});

test.each([
  'javascript:alert(1)',
  'FILE:///data/a',
  'intent:alert(1)#Intent;scheme=javascript;end',
])('a link that could run a script or read a file is never opened: %s', async link => {
  const open = jest.spyOn(Linking, 'openURL').mockReset();
  expect(await openOutside(link)).toBe(false);
  expect(open).not.toHaveBeenCalled();
});
