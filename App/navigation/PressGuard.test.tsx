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

/** Whether a press on the page in sight comes to nothing. */
const isLost = () => {
  const guard = screen.getAllByTestId('pressGuard').at(-1) as typeof screen.root;
  return fireEvent(guard, 'startShouldSetResponderCapture');
};

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

test('a page that has just opened takes no press, which was meant for the one before', () => {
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
  expect(isLost()).toBe(true);
  wait(TimeDelay.delay400);
  expect(isLost()).toBe(true);
  // Somebody has set the phone's clock.
  jest.setSystemTime(0);
  wait(TimeDelay.delay200);
  expect(isLost()).toBe(false);

  // Whoever comes back knows the page.
  act(() => navigation.goBack());
  expect(isLost()).toBe(false);
});

test('a button that was pressed too early hears the next press, whatever it says by then', () => {
  render(<Page route={{name: 'Заказ'}} />);
  const control = {
    textContent: 'Загрузка',
    getBoundingClientRect: () => ({left: 0, right: 40, top: 0, bottom: 40}),
    contains: () => false,
  };
  const press = (at: number) => registerPress({control, x: 20, y: 20, at});
  expect([press(300), isLost()]).toEqual([false, true]);
  control.textContent = 'Оплатить';
  wait(TimeDelay.delay500);
  expect([press(600), isLost()]).toEqual([false, false]);
});
