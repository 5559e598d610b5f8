import {deviceConfig} from 'App/config/deviceConfig';
import {checkNeedUpdated, getStoreLink} from './appUpdates';

test.each([
  ['612.1.0', '611.9.9', true],
  ['612.10.0', '612.9.0', true],
  ['612.9.0', '612.10.0', false],
  ['612.9.0', '612.9.0', false],
  ['latest', '612.9.0', false],
  [undefined, '612.9.0', false],
])(
  'version %p in the app store is newer than the installed version %s: %p',
  (storeVersion, appVersion, expected) => {
    deviceConfig.appVersion = appVersion;
    expect(checkNeedUpdated(storeVersion)).toBe(expected);
  },
);

test('returns the link to the app store from which the app was installed', () => {
  const links = {ruStore: 'https://rustore', googlePlay: 'https://play'};
  deviceConfig.installerPackageName = 'ru.vk.store';
  expect(getStoreLink(links)).toBe(links.ruStore);
  deviceConfig.installerPackageName = 'com.huawei.appmarket';
  expect(getStoreLink(links)).toBeNull();
  expect(getStoreLink()).toBeNull();
});
