import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {delay} from 'es-toolkit/promise/delay';
import {Text} from 'react-native';
import {getAnimatedStyle} from 'react-native-reanimated';
import {KeyboardBar} from './keyboard';

const mockSystem = {
  getPlace: async () => ({x: 0, y: 0}),
  openKeyboard: () => undefined as unknown,
};
jest.mock('react-native-keyboard-controller', () => ({
  KeyboardAvoidingView: jest.requireActual(
    'react-native-keyboard-controller/src/components/KeyboardAvoidingView',
  ).default,
}));
jest.mock('react-native-keyboard-controller/src/bindings', () => ({
  KeyboardControllerNative: {viewPositionInWindow: () => mockSystem.getPlace()},
  KeyboardEvents: {
    addListener: (_event: 'keyboardWillShow', hear: () => void) => {
      mockSystem.openKeyboard = hear;
      return {remove: () => undefined};
    },
  },
}));
jest.mock('react-native-keyboard-controller/src/utils/findNodeHandle', () => ({
  findNodeHandle: () => 1,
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

test('a bar rises above the keyboard, though its page was laid out before it came into the window', async () => {
  render(
    <KeyboardBar testID="bar">
      <Text>Отправить</Text>
    </KeyboardBar>,
  );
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
    fireEvent(screen.getByTestId('bar'), 'layout', {nativeEvent: {layout}}),
  );
  mockSystem.getPlace = async () => ({x: 0, y: 100});
  await expectToRise(300, () => mockSystem.openKeyboard());
  mockSystem.getPlace = () => Promise.reject(new Error('out of sight'));
  await expectToRise(300, () => mockSystem.openKeyboard());
});
