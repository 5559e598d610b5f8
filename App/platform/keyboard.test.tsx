import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {delay} from 'es-toolkit/promise/delay';
import {Keyboard, Platform, Text, type View} from 'react-native';
import {getAnimatedStyle} from 'react-native-reanimated';
import {KeyboardBar, KeyboardProvider} from './keyboard';

const mockSystem = {
  getPosition: async () => ({x: 0, y: 0}),
  /**
   * Like the native module, fails for a view that only groups others, because it has no native
   * view.
   */
  viewPositionInWindow: ({props}: View) =>
    props.collapsable === false ? mockSystem.getPosition() : Promise.reject(new Error('no view')),
  listeners: {} as Record<string, () => void>,
  addListener: (event: string, listener: () => void) => {
    mockSystem.listeners[event] = listener;
    return {remove: () => undefined};
  },
  emit: (event: string) => mockSystem.listeners[event]?.(),
};
jest.mock('react-native-keyboard-controller', () => ({
  KeyboardAvoidingView: jest.requireActual(
    'react-native-keyboard-controller/src/components/KeyboardAvoidingView',
  ).default,
  KeyboardProvider: 'KeyboardProvider',
  get KeyboardEvents() {
    return mockSystem;
  },
  get FocusedInputEvents() {
    return mockSystem;
  },
}));
jest.mock('react-native-keyboard-controller/src/bindings', () => ({
  get KeyboardControllerNative() {
    return mockSystem;
  },
  get KeyboardEvents() {
    return mockSystem;
  },
}));
jest.mock('react-native-keyboard-controller/src/utils/findNodeHandle', () => ({
  findNodeHandle: (view: View) => view,
}));
jest.mock('react-native-keyboard-controller/src/hooks', () => ({
  useWindowDimensions: () => ({height: 800}),
}));
jest.mock('react-native-keyboard-controller/src/components/KeyboardAvoidingView/hooks', () => {
  const {useSharedValue} = jest.requireActual('react-native-reanimated');
  return {
    useKeyboardAnimation: () => ({
      progress: useSharedValue(1),
      heightWhenOpened: useSharedValue(300),
      isClosed: useSharedValue(false),
    }),
    useTranslateAnimation: () => ({translate: useSharedValue(0), padding: useSharedValue(0)}),
  };
});

test('with our patch of the keyboard library, a bar rises above the keyboard even if its page moves after the layout', async () => {
  render(
    <KeyboardBar>
      <Text>Отправить</Text>
    </KeyboardBar>,
  );
  // The window is 800 points high, and the keyboard 300. At first, the page ends 100 points above
  // the bottom.
  const expectToRise = async (bottom: number, change: () => unknown) => {
    await act(async () => {
      change();
      await delay(50);
    });
    const content = screen.getByText('Отправить').parent?.parent;
    await waitFor(() => expect(getAnimatedStyle(content as never)).toEqual({bottom}));
  };
  const layout = {x: 0, y: 0, width: 390, height: 700};
  await expectToRise(200, () =>
    fireEvent(screen.getByText('Отправить'), 'layout', {nativeEvent: {layout}}),
  );
  mockSystem.getPosition = async () => ({x: 0, y: 100});
  await expectToRise(300, () => mockSystem.emit('keyboardWillShow'));
  mockSystem.getPosition = () => Promise.reject(new Error('out of sight'));
  await expectToRise(300, () => mockSystem.emit('keyboardWillShow'));
});

test('on Android, closing the keyboard also blurs the field, but not while the focus moves to another field', () => {
  jest.useFakeTimers();
  jest.replaceProperty(Platform, 'OS', 'android');
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  render(<KeyboardProvider />);
  const hide = (ms: number) => {
    jest.advanceTimersByTime(ms);
    mockSystem.emit('keyboardDidHide');
  };
  mockSystem.emit('focusDidSet');
  hide(300);
  expect(dismiss).not.toHaveBeenCalled();
  hide(3000);
  expect(dismiss).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
