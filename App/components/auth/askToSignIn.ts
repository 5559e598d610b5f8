import {getAuthDialogAction} from 'App/helpers/app/dialogs';
import {getInstance} from 'App/navigation/navigationHandle';

/** For a guest who presses what needs a user: `onSuccess` goes on with it once he has signed in. */
export const askToSignIn = (message: string, onSuccess?: () => void) => {
  const navigation = getInstance();
  if (navigation) {
    getAuthDialogAction(navigation, undefined, undefined, message, onSuccess);
  }
};
