import {useAppSelector} from 'App/helpers/hooks/store';
import {getInstance, type Params} from 'App/navigation/navigationHandle';
import type {ScreenNavigation} from 'App/navigation/screen';
import {StackActions} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';

type SignedInParams = {onSuccess?: () => void; navigateTo?: {name: string; params?: Params}};

/**
 * Closes the whole login flow as soon as the user is signed in, no matter how. Then continues with
 * what required the login: calls `onSuccess` and opens `navigateTo`.
 */
export const useCloseOnSignIn = (
  navigation: ScreenNavigation,
  {onSuccess, navigateTo}: SignedInParams,
  /**
   * Called instead of closing the flow if there is neither `onSuccess` nor `navigateTo`. For users
   * who have just created an account.
   */
  welcome?: () => void,
) => {
  // Wait while the user is being fetched, because the session may turn out to have ended.
  const isSignedIn = useAppSelector(({user}) => !!user.user && !user.fetching);
  const leave = useEffectEvent(() => {
    if (welcome && !onSuccess && !navigateTo) {
      welcome();
      return;
    }
    const flow = navigation.getParent();
    // Remove the login flow itself. `goBack` would close the top page instead, which a link may
    // have opened in the meantime.
    flow?.dispatch({...StackActions.pop(), target: flow.getState().key});
    onSuccess?.();
    if (navigateTo) {
      // Always open the order history in the profile tab.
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
