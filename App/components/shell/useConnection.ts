import {crashlyticsSetAttribute} from 'App/analytics/logEvent';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {subscribeToNetwork} from 'App/platform/netInfo';
import {getConnectionType} from 'App/platform/networkStatus';
import type {AppStore} from 'App/store/createStore';
import {stuffActions} from 'App/store/stuff';
import type {NetInfoState} from '@react-native-community/netinfo';
import {useEffect} from 'react';

const OFFLINE_TOAST = 'offline';

const saveStatus = (store: AppStore, isConnected: boolean) => {
  store.dispatch(stuffActions.saveConnectionStatus(isConnected));
  const hasOpenScreen = !!getInstance()?.getCurrentRoute();
  if (isConnected) {
    store.dispatch(stuffActions.hideToastMessage(OFFLINE_TOAST));
  } else if (hasOpenScreen) {
    store.dispatch(
      stuffActions.showToastMessage({
        toastType: Constants.toastType.info,
        text: 'Упс, пропал интернет :(',
        params: {id: OFFLINE_TOAST, hideManually: true},
      }),
    );
  }
};

/**
 * Stores the connection type at once. Changes `isConnected` and notifies the user only if the
 * change lasts for 2 seconds, so that short interruptions don't disturb them.
 */
const followConnection = (store: AppStore) => {
  let latest: NetInfoState | undefined;
  const updateType = async (state: NetInfoState) => {
    latest = state;
    const type = await getConnectionType(state);
    if (state === latest && type !== store.getState().stuff.connectionType) {
      store.dispatch(stuffActions.saveConnectionType(type));
      crashlyticsSetAttribute('connection_type', state.type);
    }
  };

  let statusTimer: ReturnType<typeof setTimeout> | undefined;
  const handleChange = (state: NetInfoState) => {
    updateType(state);
    // `state.isConnected` is null until the OS has checked the connection. Assume that there is one
    // until then.
    const isConnected = state.isConnected ?? true;
    clearTimeout(statusTimer);
    const {stuff} = store.getState();
    if (isConnected !== stuff.isConnected) {
      statusTimer = setTimeout(() => saveStatus(store, isConnected), TimeDelay.delay2000);
      if (stuff.appManifest) {
        // Loads the cart if it is still missing.
        store.dispatch(stuffActions.checkState());
      }
    }
  };

  const unsubscribe = subscribeToNetwork(handleChange);
  return () => {
    clearTimeout(statusTimer);
    unsubscribe();
  };
};

/**
 * Keeps the connection status in the store up to date. Call it even before the app has loaded: if
 * loading fails, the app tries again when the connection returns.
 */
export const useConnection = () => {
  const store = useAppStore();
  useEffect(() => followConnection(store), [store]);
};
