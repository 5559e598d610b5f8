import {TimeDelay} from 'App/config/TimeDelay';
import {registerPress} from 'App/platform/pointing/strayPress';
import {createNavigationContainerRef, NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {PressGuard} from './PressGuard';

const Page = ({route}: {route: {name: string}}) => (
  <PressGuard>
    <Text>{route.name}</Text>
  </PressGuard>
);

const wait = (ms: number) => act(() => void jest.advanceTimersByTime(ms));

/** Presses the visible page. Returns true if the page ignores the press. */
const isIgnoredByPage = () => {
  const guard = screen.getAllByTestId('pressGuard').at(-1) as typeof screen.root;
  return fireEvent(guard, 'startShouldSetResponderCapture');
};

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

test('a page ignores presses for half a second after it opens, but not when the user returns to it', () => {
  const Stack = createNativeStackNavigator();
  const navigation = createNavigationContainerRef<Record<string, undefined>>();
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen name="Корзина" component={Page} />
        <Stack.Screen name="Заказ" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  wait(TimeDelay.delay800);
  act(() => navigation.navigate('Заказ'));
  expect(isIgnoredByPage()).toBe(true);
  wait(TimeDelay.delay400);
  expect(isIgnoredByPage()).toBe(true);
  // Changing the phone's clock must not make the pause longer.
  jest.setSystemTime(0);
  wait(TimeDelay.delay200);
  expect(isIgnoredByPage()).toBe(false);

  // Presses work at once on a page that the user returns to.
  act(() => navigation.goBack());
  expect(isIgnoredByPage()).toBe(false);
});

test('a press that a newly opened page has ignored doesn’t count as the first half of a double press', () => {
  render(<Page route={{name: 'Заказ'}} />);
  const control = {
    textContent: 'Загрузка',
    getBoundingClientRect: () => ({left: 0, right: 40, top: 0, bottom: 40}),
    contains: () => false,
  };
  /** Returns true if the app ignores the press as the second half of a double press. */
  const isDoublePress = (at: number) => registerPress({control, x: 20, y: 20, at});
  expect(isDoublePress(300)).toBe(false);
  expect(isIgnoredByPage()).toBe(true);
  control.textContent = 'Оплатить';
  wait(TimeDelay.delay500);
  expect(isDoublePress(600)).toBe(false);
  expect(isIgnoredByPage()).toBe(false);
});
