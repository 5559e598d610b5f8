import type {SocialUser} from 'App/api/records/user';
import {AppConfig} from 'App/config/AppConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useHasUnmounted} from 'App/helpers/hooks/useHasUnmounted';
import {type FieldErrors, toMessage} from 'App/helpers/server/errors';
import type {Provider} from 'App/helpers/user/providers';
import {getInstance} from 'App/navigation/navigationHandle';
import {identityKits} from 'App/platform/kits/identityKits';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {useState} from 'react';
import {SignUp} from './SignUp';

export const useSocialSignUp = () => {
  const dispatch = useAppDispatch();
  return (clientId: Provider, accessToken?: string) => {
    const onBack = () => {
      if (clientId in identityKits) {
        identityKits[clientId as keyof typeof identityKits].logout(accessToken);
      }
      dispatch(userActions.clearSocialUser());
      getInstance()?.popTo('Main', {
        screen: 'TabProfile',
        params: {screen: 'Profile'},
      });
    };
    getInstance()?.push('SocialSignUp', {content: <SignUp clientId={clientId} />, onBack});
  };
};

/**
 * Signs in through a provider, and shows errors in a snackbar. Don't close a login screen
 * underneath, because it closes itself after the sign-in.
 */
export const useSocialLogin = () => {
  const dispatch = useAppDispatch();
  const [isBusy, setIsBusy] = useState(false);
  const hasClosed = useHasUnmounted();

  /** Callbacks for a sign-in request. They do nothing after the component has unmounted. */
  const getReply = <Data,>(onSuccess: (data: Data) => void, onFailure?: () => void) => ({
    onSuccess: (data: Data) => {
      if (!hasClosed()) {
        onSuccess(data);
      }
    },
    onFailure: (errors: FieldErrors) => {
      if (!hasClosed()) {
        setIsBusy(false);
        const message = Object.values(errors).map(toMessage).join('\n');
        // An empty message means that the error has already been shown.
        if (message) {
          dispatch(stuffActions.showSnackbar({message}));
        }
        onFailure?.();
      }
    },
  });

  /**
   * Signs in with the user's profile from the provider. Pass null if the website has already
   * identified the user. `onEnd` also runs if the user has no account yet.
   */
  const login = (
    clientId: Provider,
    user: SocialUser | null,
    onEnd: (hasAccount: boolean) => void,
    onFailure?: () => void,
  ) => {
    setIsBusy(true);
    const reply = getReply<{hasAccount: boolean}>(({hasAccount}) => {
      setIsBusy(false);
      onEnd(hasAccount);
    }, onFailure);
    const sourceId = AppConfig.authClients[clientId].oauthSourceId;
    dispatch(userActions.socialNWLoginRequest({sourceId, user, ...reply}));
  };

  return {isBusy, setIsBusy, hasClosed, getReply, login};
};
