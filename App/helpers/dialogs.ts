import {deviceConfig} from 'App/config/deviceConfig';
import {type DialogButton, showDialog} from 'App/platform/dialogs';

/** iOS has no way to leave a dialog without pressing a button, so there it can get one more. */
export const getDialogAction = (
  withCancel: boolean,
  title: string,
  message: string,
  buttons: DialogButton[],
): void => {
  const needsCancel = withCancel && deviceConfig.isIOS;
  showDialog(
    title,
    message,
    needsCancel ? [...buttons, {text: 'Отмена', style: 'cancel'}] : buttons,
  );
};

type SignInNavigation = {navigate: (route: string, params: object) => void};

/** Asks a guest to sign in; what needed it goes on in `onSuccess`. */
export const getAuthDialogAction = (
  navigation: SignInNavigation,
  routeParams: object | undefined,
  onCancel: (() => void) | undefined,
  message: string,
  onSuccess?: () => void,
): void => {
  const open = (route: string, screen: string, pageType: string) => () =>
    navigation.navigate(route, {
      screen,
      params: {...routeParams, pageType, onCancel, onSuccess},
    });
  getDialogAction(true, 'Авторизация', message, [
    {text: 'Войти', onPress: open('SignScreens', 'Login', 'auth')},
    {text: 'Зарегистрироваться', onPress: open('SignUp', 'SignUp', 'registrate')},
  ]);
};
