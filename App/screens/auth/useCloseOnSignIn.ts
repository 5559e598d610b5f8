import {useAppSelector} from 'App/helpers/hooks/store';
import {getInstance, type Params} from 'App/navigation/navigationHandle';
import type {ScreenNavigation} from 'App/navigation/screen';
import {StackActions} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';

type SignedInParams = {onSuccess?: () => void; navigateTo?: {name: string; params?: Params}};

/**
 * As soon as somebody is signed in, in whatever way, the whole flow closes with all that lies over this
 * page; the buyer is back where he was, and what needed him goes on once.
 */
export const useCloseOnSignIn = (
  navigation: ScreenNavigation,
  {onSuccess, navigateTo}: SignedInParams,
  /** For somebody who has just made his account, and came for nothing else: in place of all that. */
  welcome?: () => void,
) => {
  // While the server is asked, nobody knows whether he still is.
  const isSignedIn = useAppSelector(({user}) => !!user.user && !user.fetching);
  const leave = useEffectEvent(() => {
    if (welcome && !onSuccess && !navigateTo) {
      welcome();
      return;
    }
    const flow = navigation.getParent();
    // `goBack` would close the uppermost page in its place: a link may have opened one meanwhile.
    flow?.dispatch({...StackActions.pop(), target: flow.getState().key});
    onSuccess?.();
    if (navigateTo) {
      const tab = navigateTo.name === 'OrderHistory' ? {tabName: 'TabProfile'} : undefined;
      getInstance()?.open(navigateTo.name, {...navigateTo.params, ...tab});
    }
  });
  useEffect(() => {
    if (isSignedIn) {
      leave();
    }
  }, [isSignedIn]);
};
