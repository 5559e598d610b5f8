import {Login} from 'App/components/auth/Login';
import {AppConfig} from 'App/config/AppConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {notePress} from 'App/navigation/notePage';
import {cookies} from 'App/platform/cookies';
import {openForeignTab} from 'App/platform/foreignTab';
import {serverUrlSelector} from 'App/store/settings';
import {stuffActions} from 'App/store/stuff';
import {useEffect} from 'react';

/** Signs a buyer in at the bank as well, which then tells him its terms. Nothing while the shop doesn't offer it. */
export const useSberSignIn = (isNeeded: boolean, onSuccess?: () => void) => {
  const dispatch = useAppDispatch();
  const networks = useAppSelector(({stuff}) => stuff.socialNetworks);
  const network = networks?.find(({const: name}) => name === 'sberid');
  const isMissing = isNeeded && !networks?.length;
  useEffect(() => {
    if (isMissing) {
      dispatch(stuffActions.getSocialNetworksRequest());
    }
  }, [isMissing, dispatch]);
  const serverUrl = useAppSelector(serverUrlSelector);
  if (!network) {
    return undefined;
  }
  return async () => {
    const closeTab = openForeignTab();
    const isHere = notePress();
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
