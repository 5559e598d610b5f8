import {TimeDelay} from 'App/config/TimeDelay';
import {
  createNavigationContainerRef,
  NavigationContainer,
  StackActions,
} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {PressGuard} from './PressGuard';

const Page = ({route}: {route: {name: string}}) => (
  <PressGuard>
    <Text>{route.name}</Text>
  </PressGuard>
);

test('a page takes no press that was meant for the one before', () => {
  jest.useFakeTimers();
  const Stack = createNativeStackNavigator();
  const navigation = createNavigationContainerRef();
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen name="Корзина" component={Page} />
        <Stack.Screen name="Заказ" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const wait = () => act(() => void jest.advanceTimersByTime(TimeDelay.delay500));
  /** Whether the page keeps the press from what stands there. */
  const isStray = (pageY: number) =>
    fireEvent(
      screen.getAllByTestId('pressGuard').at(-1) as never,
      'startShouldSetResponderCapture',
      {
        nativeEvent: {pageX: 200, pageY},
      },
    );
  wait();
  expect(isStray(700)).toBe(false);

  act(() => navigation.dispatch(StackActions.push('Заказ')));
  expect([isStray(700), isStray(100)]).toEqual([true, true]);
  wait();
  expect(isStray(700)).toBe(false);

  // Whoever comes back knows the page: only a repeated press is none of his.
  act(() => navigation.goBack());
  expect([isStray(690), isStray(100)]).toEqual([true, false]);
  jest.useRealTimers();
});
