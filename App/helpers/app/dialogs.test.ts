/*
 * Checks the sign-in dialog through the arguments that reach React Native's `Alert`, then presses
 * a button to follow the navigation.
 */
import {deviceConfig} from 'App/config/deviceConfig';
import {Alert} from 'react-native';
import {getAuthDialogAction} from './dialogs';

// The rows change a shared flag and spy on a shared object, so both are reset after each row.
afterEach(() => {
  deviceConfig.isIOS = true;
  jest.restoreAllMocks();
});

test.each([
  [true, ['Войти', 'Зарегистрироваться', 'Отмена']],
  [false, ['Войти', 'Зарегистрироваться']],
])('asks a guest to sign in (iOS: %p)', (isIOS, labels) => {
  deviceConfig.isIOS = isIOS;
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const navigate = jest.fn();
  const onSuccess = jest.fn();
  getAuthDialogAction({navigate}, {from: 'review'}, undefined, 'Войдите', onSuccess);

  // The third argument of `Alert.alert` is the list of buttons.
  const buttons = alert.mock.calls[0]?.[2];
  expect(buttons?.map(({text}) => text)).toEqual(labels);
  buttons?.[0]?.onPress?.();
  expect(navigate).toHaveBeenCalledWith('SignScreens', {
    screen: 'Login',
    params: {from: 'review', pageType: 'auth', onCancel: undefined, onSuccess},
  });
});
