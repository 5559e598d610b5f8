import {getInstance} from 'App/navigation/navigationHandle';
import {getDialogAction} from 'App/platform/dialogs';

/**
 * Shows a dialog that asks a guest to sign in or sign up. Returns nothing, despite its name.
 * `onSuccess` then continues the action that requires an account.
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
