/*
 * Tests how the shell recovers when something goes wrong at the start: a page that throws while
 * rendering, and a splash whose animation never loads. `show` renders an element with its own
 * store and returns this store, so that a test can also read the state.
 */
import {crash} from 'App/analytics/logEvent';
import {renderInApp} from 'App/components/renderInApp';
import {FText} from 'App/components/ui/text/FText';
import {startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {AppErrorBoundary} from './AppErrorBoundary';
import {SplashScreen} from './SplashScreen';

jest.mock('App/analytics/logEvent', () => ({
  ...jest.requireActual('App/analytics/logEvent'),
  crash: jest.fn(),
}));
// Simulates an animation that never loads.
jest.mock('App/components/ui/images/LottieView', () => ({LottieView: () => null}));

const show = (element: React.ReactElement) => {
  const {store} = startTestStore({});
  renderInApp(element, {store});
  return store;
};

/**
 * Kept outside `Page`, so that the test can stop the error before it presses the restart button.
 */
const page = {isBroken: true};
const Page = () => {
  if (page.isBroken) {
    throw new Error('broken');
  }
  return <FText>Магазин</FText>;
};

test('after an error during rendering, the user can restart the app', async () => {
  // React logs render errors to the console even if a boundary catches them. This keeps the
  // expected error out of the test output.
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  show(
    <AppErrorBoundary>
      <Page />
    </AppErrorBoundary>,
  );
  expect(crash).toHaveBeenCalled();
  page.isBroken = false;
  fireEvent.press(screen.getByText('Обновить'));
  await screen.findByText('Магазин');
});

test('the splash screen ends even if its animation never loads', async () => {
  jest.useFakeTimers();
  const onAnimationFinish = jest.fn();
  const store = show(<SplashScreen onAnimationFinish={onAnimationFinish} />);
  // The end of the splash is pinned to 4000 ms: `isLoaded` is still false after 3900 and true 100
  // later.
  await act(() => jest.advanceTimersByTimeAsync(3900));
  expect(store.getState().stuff.isLoaded).toBe(false);
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(store.getState().stuff.isLoaded).toBe(true);
  expect(onAnimationFinish).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(onAnimationFinish).toHaveBeenCalledWith(false);
  jest.useRealTimers();
});
