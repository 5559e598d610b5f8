import {renderInApp} from 'App/components/renderInApp';
import {KeyboardBar} from 'App/platform/keyboard';
import {fireEvent, screen} from '@testing-library/react-native';
import {FormMessage} from './FormMessage';
import {FormPage} from './FormPage';

test("while the keyboard is open, the button and its message don't cover the focused field", () => {
  renderInApp(<FormPage footer={<FormMessage message="Сервер не отвечает" />} testID="form" />);
  const bar = screen.UNSAFE_getByType(KeyboardBar);
  fireEvent(bar, 'layout', {nativeEvent: {layout: {height: 137}}});
  expect(screen.getByTestId('form').props.bottomOffset).toBeGreaterThan(137);
});
