import {getInstance} from 'App/navigation/navigationHandle';
import {getDialogAction} from 'App/platform/dialogs';

/**
 * Asks a guest to sign in or sign up. Afterwards, `onSuccess` continues the action that needed a
 * user.
 */
export const getAuthDialogAction = (message: string, onSuccess?: () => void) => {
  const signIn = () =>
    getInstance()?.navigate('SignScreens', {
      screen: 'Login',
      params: {onSuccess, pageType: 'auth'},
    });
  const signUp = () =>
    getInstance()?.navigate('SignUp', {
      screen: 'SignUp',
      params: {onSuccess, pageType: 'registrate'},
    });
  const buttons = [
    {text: 'Войти', onPress: signIn},
    {text: 'Зарегистрироваться', onPress: signUp},
  ];
  getDialogAction('Авторизация', message, buttons, {canCancel: true});
};
