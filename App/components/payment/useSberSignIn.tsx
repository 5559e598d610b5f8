import {Login} from 'App/components/auth/Login';
import {AppConfig} from 'App/config/AppConfig';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {isCompanyType} from 'App/helpers/user/personTypes';
import {getInstance} from 'App/navigation/navigationHandle';
import {rememberPress} from 'App/navigation/rememberPage';
import {cookies} from 'App/platform/cookies';
import {openExternalTab} from 'App/platform/externalTab';
import {serverUrlSelector} from 'App/store/settings';
import {stuffActions} from 'App/store/stuff';
import {selectSberbankAuthorize, selectUser} from 'App/store/user';
import {useEffect} from 'react';

/**
 * Returns the bank's entry in the list of services to sign in with. Loads the list if it is
 * missing.
 */
const useSberNetwork = (isNeeded: boolean) => {
  const {dispatch, getState} = useAppStore();
  const networks = useAppSelector(({stuff}) => stuff.socialNetworks);
  const isMissing = isNeeded && !networks;
  useEffect(() => {
    // Don't request the list if the page around the button is already loading it.
    if (isMissing && !getState().stuff.fetchingSocialNetworks) {
      dispatch(stuffActions.getSocialNetworksRequest());
    }
  }, [isMissing, dispatch, getState]);
  return networks?.find(({const: name}) => name === 'sberid');
};

/**
 * Returns a function that signs the user in to the bank, which then shows its terms. Undefined
 * unless the server offers this sign-in.
 */
export const useSberSignIn = (isNeeded: boolean, onSuccess?: () => void) => {
  const network = useSberNetwork(isNeeded);
  const serverUrl = useAppSelector(serverUrlSelector);
  if (!network) {
    return undefined;
  }
  return async () => {
    // Open the tab before the cookie is read, because browsers open a tab only during the press.
    const closeTab = openExternalTab();
    const isHere = rememberPress();
    // Send the user's identity cookie, so that the website knows whose account to connect with the
    // bank.
    const name = AppConfig.idenitityCookie;
    const identity = (await cookies.get(serverUrl).catch(() => undefined))?.[name];
    if (!isHere()) {
      closeTab();
      return;
    }
    getInstance()?.push('SocialLogin', {
      content: (
        <Login
          clientId="sberid"
          url={network.url}
          isStandalone
          webViewHeaders={identity && {Cookie: `${name}=${identity.value};`}}
          onSuccessSberAuth={onSuccess}
        />
      ),
    });
  };
};

/**
 * Returns `signIn` for companies that aren't signed in to the bank yet. `isKnown` is false until
 * the app knows whether this sign-in is available, so that pages can wait for it.
 */
export const useCompanySberSignIn = () => {
  const isNeeded = useAppSelector(
    state => isCompanyType(selectUser(state)?.person_type) && !selectSberbankAuthorize(state),
  );
  const signIn = useSberSignIn(isNeeded);
  // Compare with false, because the value is undefined until the list of services has been
  // requested.
  const isAnswered = useAppSelector(({stuff}) => stuff.fetchingSocialNetworks === false);
  return {signIn: isNeeded ? signIn : undefined, isKnown: !isNeeded || isAnswered};
};
