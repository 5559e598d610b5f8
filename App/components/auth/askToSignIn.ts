import {deviceConfig} from 'App/config/deviceConfig';
import {getInstance} from 'App/navigation/navigationHandle';
import {type DialogButton, showDialog} from 'App/platform/dialogs';

/** For a guest who presses what needs a user: `onSuccess` goes on with it once he has signed in. */
export const askToSignIn = (message: string, onSuccess?: () => void) => {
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
  const buttons: DialogButton[] = [
    {text: 'Войти', onPress: signIn},
    {text: 'Зарегистрироваться', onPress: signUp},
  ];
  // iOS has no way to leave a dialog without pressing a button.
  const cancel: DialogButton[] = deviceConfig.isIOS ? [{text: 'Отмена', style: 'cancel'}] : [];
  showDialog('Авторизация', message, [...buttons, ...cancel]);
};
