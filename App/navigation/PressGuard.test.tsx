import {TimeDelay} from 'App/config/TimeDelay';
import {GestureRoot} from 'App/platform/GestureRoot';
import {Modal} from 'App/platform/Modal';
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

const wait = (ms: number = TimeDelay.delay500) => act(() => void jest.advanceTimersByTime(ms));

/** Whether a press at this height comes to nothing: the uppermost that has a say keeps it. */
const isLost = (pageY: number) =>
  ['app', 'pressGuard'].some(testID => {
    const guard = screen.getAllByTestId(testID).at(-1) as typeof screen.root;
    return fireEvent(guard, 'startShouldSetResponderCapture', {nativeEvent: {pageX: 200, pageY}});
  });

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

test('a page takes no press that was meant for the one before', () => {
  const Stack = createNativeStackNavigator();
  const navigation = createNavigationContainerRef();
  render(
    <GestureRoot testID="app">
      <NavigationContainer ref={navigation}>
        <Stack.Navigator>
          <Stack.Screen name="Корзина" component={Page} />
          <Stack.Screen name="Заказ" component={Page} />
        </Stack.Navigator>
      </NavigationContainer>
    </GestureRoot>,
  );
  wait();
  expect(isLost(700)).toBe(false);

  act(() => navigation.dispatch(StackActions.push('Заказ')));
  expect([isLost(700), isLost(100)]).toEqual([true, true]);
  wait();
  expect(isLost(700)).toBe(false);

  // Whoever comes back knows the page: only a repeated press is none of his.
  act(() => navigation.goBack());
  expect([isLost(690), isLost(100)]).toEqual([true, false]);
});

test('what lay below a window takes no press that was meant for it', () => {
  const draw = (visible: boolean) => (
    <GestureRoot testID="app">
      <Page route={{name: 'Корзина'}} />
      <Modal visible={visible} />
    </GestureRoot>
  );
  const {rerender} = render(draw(true));
  const closeBy = (touch: () => void) => {
    rerender(draw(true));
    wait(TimeDelay.delay1000);
    touch();
    rerender(draw(false));
    wait(TimeDelay.delay100);
  };
  closeBy(() => isLost(700));
  expect([690, 700, 100, 100].map(isLost)).toEqual([true, true, false, false]);

  closeBy(() => isLost(700));
  wait();
  expect(isLost(700)).toBe(false);

  const pull = () => {
    isLost(700);
    fireEvent(screen.getByTestId('app'), 'touchCancel');
  };
  closeBy(pull);
  expect(isLost(700)).toBe(false);
});
