/*
 * Checks the sizes in the theme for several kinds of device. Theme modules read the device's flags
 * while they load, so each case replaces the flags first and then loads fresh copies of the
 * modules.
 */
import {deviceConfig} from 'App/config/deviceConfig';

type Device = Partial<typeof deviceConfig>;

/**
 * Flags that `device` leaves out keep their values from the imported config. `require_` must call
 * `require` itself, because a module imported at the top of the file would already have read the
 * real flags.
 */
const load = <Module>(device: Device, require_: () => Module) => {
  let loaded: Module | undefined;
  jest.isolateModules(() => {
    // Unlike `jest.mock`, `doMock` isn't hoisted, so it can use `device`, but it has to run before
    // `require_`.
    jest.doMock('App/config/deviceConfig', () => ({deviceConfig: {...deviceConfig, ...device}}));
    loaded = require_();
  });
  // `isolateModules` runs its callback synchronously, so `loaded` is set by now, which TypeScript
  // can't tell.
  return loaded as Module;
};

const loadBars = (device: Device) =>
  load(device, () => ({
    ...(require('./NavBarStyles') as typeof import('./NavBarStyles')),
    ...(require('./TabBarStyles') as typeof import('./TabBarStyles')),
    ...(require('./Metrics') as typeof import('./Metrics')),
  }));

/**
 * The notch is set on purpose: Android must get its own heights regardless of it.
 */
const android = {isIOS: false, hasNotch: true, hasNotchIos: false};
const ios = {isIOS: true, isTablet: false, hasNotch: false, hasNotchIos: false};
const notch = {...ios, hasNotch: true, hasNotchIos: true};

test.each([
  ['Android', android, [80, 57, 48, 0]],
  ['an iPhone without a notch', ios, [60, 61, 48, 20]],
  ['an iPad', {...ios, isTablet: true}, [60, 61, 75, 20]],
  ['an iPhone with a notch', notch, [98, 60, 75, 44]],
  ['an early iPhone with a notch', {...notch, hasNotchOldIos: true}, [86, 59, 75, 44]],
  ['an iPhone with a Dynamic Island', {...notch, hasDynamicIsland: true}, [98, 55, 75, 60]],
])(
  'the header, the tab bar and the status bar have the right heights on %s',
  (_, device, heights) => {
    const {HEADER_HEIGHT, NavBarStyles, TAB_BAR_HEIGHT, Metrics} = loadBars(device);
    expect([
      HEADER_HEIGHT,
      NavBarStyles.wishHeader.height,
      TAB_BAR_HEIGHT,
      Metrics.statusBarHeight,
    ]).toEqual(heights);
  },
);

test('exactly three item cards fit side by side on a tablet, before and after it rotates', () => {
  const styles = load(
    {isTablet: true},
    () => require('./ApplicationStyles') as typeof import('./ApplicationStyles'),
  );
  for (const width of [800, 1280]) {
    // Changes the exported styles in place, so the width has to be read after this call.
    styles.updateStyles({width});
    const card = styles.ApplicationStyles.itemCardsWidth.width;
    expect(card).toBe(styles.getItemSize(width));
    // For a width of 800, a card is (800 - 48 - 32) / 3 = 240 wide: three take 720 of the 752
    // available, and four would need 960.
    expect(3 * card).toBeLessThanOrEqual(width - 2 * styles.LAYOUT_INDENT);
    expect(4 * card).toBeGreaterThan(width - 2 * styles.LAYOUT_INDENT);
  }
});
