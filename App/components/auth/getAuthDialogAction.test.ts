/*
 * Checks the sign-in dialog on both platforms. A spy replaces the system alert, so the test can
 * read the buttons passed to it and press the first one itself.
 */
import {deviceConfig} from 'App/config/deviceConfig';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import {Alert} from 'react-native';
import {getAuthDialogAction} from './getAuthDialogAction';

afterEach(() => {
  // The platform flag and the navigation handle are module-level state, so a value left by one
  // case would leak into the next.
  deviceConfig.isIOS = true;
  setInstance(undefined);
  jest.restoreAllMocks();
});

test.each([
  {
    os: 'iOS',
    options: 'sign-in, sign-up and cancel',
    labels: ['Войти', 'Зарегистрироваться', 'Отмена'],
  },
  {os: 'Android', options: 'only sign-in and sign-up', labels: ['Войти', 'Зарегистрироваться']},
])(
  'on $os, the dialog for guests offers $options, and its first button opens the login screen',
  ({os, labels}) => {
    deviceConfig.isIOS = os === 'iOS';
    const alert = jest.spyOn(Alert, 'alert').mockImplementation();
    const navigate = jest.fn();
    const onSuccess = jest.fn();
    setInstance({navigate} as Partial<NavigationHandle> as NavigationHandle);
    getAuthDialogAction('Войдите', onSuccess);

    // The third argument of `Alert.alert` is the array of buttons.
    const buttons = alert.mock.calls[0]?.[2];
    expect(buttons?.map(({text}) => text)).toEqual(labels);
    buttons?.[0]?.onPress?.();
    expect(navigate).toHaveBeenCalledWith('SignScreens', {
      screen: 'Login',
      params: {pageType: 'auth', onSuccess},
    });
  },
);
