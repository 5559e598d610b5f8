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

/** Signs a buyer in at the bank as well, which then tells him its terms. Nothing while the shop doesn't offer it. */
export const useSberSignIn = (isNeeded: boolean, onSuccess?: () => void) => {
  const {dispatch, getState} = useAppStore();
  const networks = useAppSelector(({stuff}) => stuff.socialNetworks);
  const network = networks?.find(({const: name}) => name === 'sberid');
  const isMissing = isNeeded && !networks;
  useEffect(() => {
    // The page around the button may have asked already.
    if (isMissing && !getState().stuff.fetchingSocialNetworks) {
      dispatch(stuffActions.getSocialNetworksRequest());
    }
  }, [isMissing, dispatch, getState]);
  const serverUrl = useAppSelector(serverUrlSelector);
  if (!network) {
    return undefined;
  }
  return async () => {
    const closeTab = openExternalTab();
    const isHere = rememberPress();
    // The site has to know whose account it is.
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
          isAlone
          webViewHeaders={identity && {Cookie: `${name}=${identity.value};`}}
          onSuccessSberAuth={onSuccess}
        />
      ),
    });
  };
};

/** The same for a company that isn't signed in there yet. `isKnown`: whether the shop offers it, which a page waits for. */
export const useCompanySberSignIn = () => {
  const isNeeded = useAppSelector(
    state => isCompanyType(selectUser(state)?.person_type) && !selectSberbankAuthorize(state),
  );
  const signIn = useSberSignIn(isNeeded);
  const isAnswered = useAppSelector(({stuff}) => stuff.fetchingSocialNetworks === false);
  return {signIn: isNeeded ? signIn : undefined, isKnown: !isNeeded || isAnswered};
};
