import {Dimensions, Platform} from 'react-native';
import {initialWindowMetrics} from 'react-native-safe-area-context';
import {expo as app} from '../../app.json';
import {device, installedApp} from './device';
import {settings} from './settings';

const isIOS = Platform.OS === 'ios';
const isAndroid = Platform.OS === 'android';

const {width, height} = Dimensions.get('window');
const portraitWidth = Math.min(width, height);
const {isTablet, systemVersion} = device;

// The space that the system keeps free above the content tells the kinds of screen apart: 20 points
// without a notch, 44 below the first notches, 47 to 50 below later ones and 59 or more below an island.
const topInset = initialWindowMetrics?.insets.top ?? 0;
const hasNotchIos = isIOS && !isTablet && topInset >= 44;

const majorSystemVersion = Number.parseInt(systemVersion, 10) || 0;
const appVersion = installedApp.version ?? app.version;
const buildNumber = installedApp.buildNumber ?? '1';
const installerPackageName = Platform.select({
  ios: 'AppStore',
  android: settings.installerPackageName,
  default: '',
});

/** The device, the app's build and how it was launched. Start-up and the developer menu update it. */
export const deviceConfig = {
  isIOS,
  isTablet,
  hasNotch: hasNotchIos || (isAndroid && topInset > 24),
  hasNotchIos,
  /** A notch with the shorter top inset. */
  hasNotchOldIos: hasNotchIos && topInset < 47,
  hasDynamicIsland: hasNotchIos && topInset >= 59,
  isBigScreen: portraitWidth >= 414,
  isSmallScreen: portraitWidth < 360,
  majorSystemVersion,
  /** The keyboard doesn't open on the first press. No device that is still supported is known to do so. */
  isBrokenKeyboardAndroid: false,
  useNativeDriver: Platform.OS !== 'web',
  /** Huawei services without Google's: what the build for Huawei's store runs on. */
  hasOnlyHMS: isAndroid && installerPackageName === 'com.huawei.appmarket',
  isEmulator: device.isEmulator,

  brand: device.brand,
  model: device.model,
  manufacturer: device.manufacturer,
  deviceName: device.name,
  deviceId: device.modelId,
  uniqueId: device.uniqueId,
  systemName: device.systemName,
  systemVersion,

  appName: installedApp.name ?? app.name,
  appVersion,
  buildNumber,
  readableVersion: `${appVersion}.${buildNumber}`,
  bundleId: installedApp.id ?? app.ios.bundleIdentifier,
  /** The store that the app came from; none in a browser. */
  installerPackageName,
  isRuStore: installerPackageName === 'ru.vk.store',

  /** Launch properties of automated runs. */
  isDetox: false,
  isDetoxTestben: false,
  isDetoxWithOnboarding: false,
  enableIvuTracking: false,
  projectPath: '',

  /** The first launch after the installation. */
  isFirstOpen: false,
  /** The first launch of another version. */
  appIsUpdated: false,
  /** iOS: the keychain kept a sign-in of an earlier installation. */
  hasSavedUser: false,
  /** A developer cleared the keychain and the cookies. */
  isForceClearData: false,
};
