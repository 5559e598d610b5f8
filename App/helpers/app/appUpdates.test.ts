/*
 * Tests the version comparison and the choice of store link. Both functions read the shared
 * `deviceConfig` when called, so the tests set its fields first and need no module mocks.
 */
import {deviceConfig} from 'App/config/deviceConfig';
import {checkNeedUpdated, getStoreLink} from './appUpdates';

// Comparing 612.10.0 with 612.9.0 as text would put 10 before 9, so that row guards the numeric
// comparison.
test.each([
  ['is needed if the app store has a newer version', '612.1.0', '611.9.9', true],
  [
    'is needed if the second number of the version is higher, even if it has more digits',
    '612.10.0',
    '612.9.0',
    true,
  ],
  ["isn't needed if the installed version is newer", '612.9.0', '612.10.0', false],
  ["isn't needed if both versions are the same", '612.9.0', '612.9.0', false],
  ["isn't needed if the app store sends a word instead of a version", 'latest', '612.9.0', false],
  ["isn't needed if the version in the app store is unknown", undefined, '612.9.0', false],
])('an update of the app %s', (_, storeVersion, appVersion, expected) => {
  deviceConfig.appVersion = appVersion;
  expect(checkNeedUpdated(storeVersion)).toBe(expected);
});

test('the update link opens the app store from which the app was installed, if a link to that store is known', () => {
  const links = {ruStore: 'https://rustore', googlePlay: 'https://play'};
  deviceConfig.installerPackageName = 'ru.vk.store';
  expect(getStoreLink(links)).toBe(links.ruStore);
  // `links` has no entry for this installer, so the result must be null, not a link to another
  // store.
  deviceConfig.installerPackageName = 'com.huawei.appmarket';
  expect(getStoreLink(links)).toBeNull();
  expect(getStoreLink()).toBeNull();
});
