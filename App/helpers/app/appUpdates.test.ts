import {deviceConfig} from 'App/config/deviceConfig';
import {checkNeedUpdated, getStoreLink} from './appUpdates';

test.each([
  ['612.1.0', '611.9.9', true],
  ['612.10.0', '612.9.0', true],
  ['612.9.0', '612.10.0', false],
  ['612.9.0', '612.9.0', false],
  ['latest', '612.9.0', false],
  [undefined, '612.9.0', false],
])('tells whether %p in the store is newer than %s', (storeVersion, appVersion, expected) => {
  deviceConfig.appVersion = appVersion;
  expect(checkNeedUpdated(storeVersion)).toBe(expected);
});

test('finds the page of the store that the app came from', () => {
  const links = {ruStore: 'https://rustore', googlePlay: 'https://play'};
  deviceConfig.installerPackageName = 'ru.vk.store';
  expect(getStoreLink(links)).toBe(links.ruStore);
  deviceConfig.installerPackageName = 'com.huawei.appmarket';
  expect(getStoreLink(links)).toBeNull();
  expect(getStoreLink()).toBeNull();
});
