jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@react-native-community/netinfo', () =>
  require('@react-native-community/netinfo/jest/netinfo-mock'),
);
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('react-native-keyboard-controller', () => ({
  ...require('react-native-keyboard-controller/jest'),
  FocusedInputEvents: {addListener: () => ({remove: () => undefined})},
}));
// Without sizes, FlashList renders every row. Without x and y, it renders none.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => ({
  ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
  measureParentSize: () => ({x: 0, y: 0, width: 390, height: 844}),
  measureFirstChildLayout: () => ({x: 0, y: 0, width: 390, height: 844}),
  measureItemLayout: () => ({x: 0, y: 0, width: 390, height: 100}),
}));
jest.mock('@preeternal/react-native-cookie-manager', () => ({
  __esModule: true,
  default: {
    get: jest.fn(async () => ({})),
    set: jest.fn(async () => true),
    clearByName: jest.fn(async () => true),
    clearAllStores: jest.fn(async () => true),
  },
}));
jest.mock('expo-navigation-bar', () => ({NavigationBar: () => null}));
jest.mock('expo-intent-launcher', () => ({startActivityAsync: jest.fn(async () => ({}))}));
jest.mock('react-native-webview', () => ({WebView: 'WebView'}));
jest.mock('@maplibre/maplibre-react-native', () => ({
  Camera: 'Camera',
  GeoJSONSource: 'GeoJSONSource',
  Images: 'Images',
  Layer: 'Layer',
  Map: 'Map',
}));
// Wait up to a minute for elements, because they appear late on a busy machine.
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  library.configure({asyncUtilTimeout: 60000});
  return library;
});

// After a test with fake timers, code such as the status bar may still clear a fake immediate. With
// the real `clearImmediate`, Node would then never exit, so ignore fake ones.
const {clearImmediate, setImmediate} = globalThis;
if (setImmediate) {
  const {constructor: Immediate} = setImmediate(() => undefined);
  globalThis.clearImmediate = handle => handle instanceof Immediate && clearImmediate(handle);
}
