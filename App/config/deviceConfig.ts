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

// The top safe area inset tells the types of iPhone screen apart: 20 points without a notch, 44
// with the first notches, 47 to 50 with later ones, and at least 59 with a Dynamic Island.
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

/**
 * The device, the installed build and how the app was launched. The startup and the developer menu
 * update some of these values.
 */
export const deviceConfig = {
  isIOS,
  isTablet,
  // Without a notch, Android's status bar is 24 points high.
  hasNotch: hasNotchIos || (isAndroid && topInset > 24),
  hasNotchIos,
  /** Whether the iPhone has an early notch, with a smaller top inset than later ones. */
  hasNotchOldIos: hasNotchIos && topInset < 47,
  hasDynamicIsland: hasNotchIos && topInset >= 59,
  isBigScreen: portraitWidth >= 414,
  isSmallScreen: portraitWidth < 360,
  majorSystemVersion,
  /**
   * Whether the keyboard doesn't open on the first press. No supported device is known to have this
   * problem.
   */
  isBrokenKeyboardAndroid: false,
  useNativeDriver: Platform.OS !== 'web',
  /**
   * Whether this build is for Huawei's app store. Phones that use this store have Huawei's
   * services, but not Google's.
   */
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
  /** Store that this build is for. Empty in browsers. */
  installerPackageName,
  isRuStore: installerPackageName === 'ru.vk.store',

  /** Launch arguments of automated runs. */
  isDetox: false,
  isDetoxTestben: false,
  isDetoxWithOnboarding: false,
  enableIvuTracking: false,
  projectPath: '',

  /** True at the first launch after the installation, until the user's data is loaded. */
  isFirstOpen: false,
  /**
   * True at the first launch after the installation or an update, until the user's data is loaded.
   */
  appIsUpdated: false,
  /** iOS: whether the keychain still has a session from an earlier installation. */
  hasSavedUser: false,
  /** Whether a developer has cleared the keychain and the cookies. */
  isForceClearData: false,
};
