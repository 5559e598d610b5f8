import {App} from 'App/App';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter, Platform} from 'react-native';

// Bundled images have no URL in Jest.
jest.mock('App/fixtures/shop/pictures', () => {
  const toRawUri = ({testUri}: {testUri: string}) => `https://img.tavimart.ru/${testUri}`;
  return {
    addPictures: () => undefined,
    getPicture: (name: string) => `https://img.tavimart.ru/${name}`,
    toRawUri,
    toPhotoUri: toRawUri,
    toVideoUri: toRawUri,
    getStoryVideo: () => 'https://img.tavimart.ru/story',
  };
});

jest.mock('react-native/Libraries/Modal/Modal', () => ({
  __esModule: true,
  default: jest.requireActual('./iosModals').Modal,
}));

jest.mock('react-native-screens', () => {
  const screens = jest.requireActual('react-native-screens');
  const {wrapScreen} = jest.requireActual('./iosModals');
  return {...screens, ScreenStackItem: wrapScreen(screens.ScreenStackItem)};
});

beforeEach(() => {
  // The app also updates between the steps of a test, outside of `act`. By default, React reports
  // each of these updates as an error.
  Object.assign(globalThis, {IS_REACT_ACT_ENVIRONMENT: false});
  jest.spyOn(console, 'error').mockClear();
});
afterEach(() => {
  expect(jest.mocked(console.error).mock.calls).toEqual([]);
});

/**
 * Starts the whole app on the sample shop. The test fails at its end if the app has written to
 * `console.error`.
 */
export const startApp = () => {
  render(<App />);
};

/** Waits for an element and presses it: `tap(screen.findByText('Далее'))`. */
export const tap = async (found: ReturnType<typeof screen.findByText>) =>
  fireEvent.press(await found);

/** Goes back as users do: with Android's back button, or with the arrow in the header on iOS. */
export const goBack = () =>
  Platform.OS === 'android'
    ? DeviceEventEmitter.emit('hardwareBackPress')
    : fireEvent.press(screen.getAllByLabelText(/назад$/i).at(-1) as typeof screen.root);
