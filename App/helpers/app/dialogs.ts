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

type SignInParams = {pageType: string; onCancel?: () => void; onSuccess?: () => void};
/** `getInstance()` offers this. */
type SignInNavigation = {
  navigate(route: 'SignScreens', to: {screen: 'Login'; params: SignInParams}): void;
  navigate(route: 'SignUp', to: {screen: 'SignUp'; params: SignInParams}): void;
};

/** Asks a guest to sign in; what needed it goes on in `onSuccess`. */
export const getAuthDialogAction = (
  navigation: SignInNavigation,
  routeParams: object | undefined,
  onCancel: (() => void) | undefined,
  message: string,
  onSuccess?: () => void,
): void => {
  const params = {...routeParams, onCancel, onSuccess};
  const signIn = () =>
    navigation.navigate('SignScreens', {screen: 'Login', params: {...params, pageType: 'auth'}});
  const signUp = () =>
    navigation.navigate('SignUp', {screen: 'SignUp', params: {...params, pageType: 'registrate'}});
  getDialogAction(true, 'Авторизация', message, [
    {text: 'Войти', onPress: signIn},
    {text: 'Зарегистрироваться', onPress: signUp},
  ]);
};
