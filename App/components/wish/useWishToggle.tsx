import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import type {AppStore} from 'App/store/createStore';
import {selectItemStatus} from 'App/store/itemStatus';
import type {RootState} from 'App/store/rootReducer';
import {isConnectedSelector, stuffActions} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {useState} from 'react';
import {StyleSheet} from 'react-native';
import {openCollectionSheet} from './openCollectionSheet';

export type WishToggleOptions = {
  itemID: number;
  /** Asks the store to put the item into the wish list, or to take it out. */
  onAction: () => void;
  /** The owner knows that the item is in the wish list: taking it out needs no message. */
  isInWish?: boolean;
  disabled?: boolean;
};

/** Undefined while the item's status isn't known. */
const selectIsWished = (state: RootState, itemId: number) => {
  const status = selectItemStatus(state, itemId);
  return status === Constants.object ? undefined : !!status.wish_item;
};

const openSignInSheet = ({dispatch}: AppStore, onSuccess: () => void) => {
  const leaveFor = (route: string, screen: string) => () => {
    dispatch(stuffActions.hideSwipeModal());
    getInstance()?.navigate(route, {screen, params: {onSuccess}});
  };
  dispatch(
    stuffActions.showSwipeModal('Component', {
      renderComponent: (isDarkMode: boolean) => (
        <EmptyData
          type="unAuthUserWish"
          isDarkMode={isDarkMode}
          style={styles.signIn}
          handleLoginPress={leaveFor('SignScreens', 'Login')}
          handleSignUpPress={leaveFor('SignUp', 'SignUp')}
        />
      ),
    }),
  );
};

/**
 * The heart of an item and what a press on it does. For owners that draw a heart of their own; the
 * others take `WishButton`.
 */
export const useWishToggle = ({itemID, onAction, isInWish, disabled}: WishToggleOptions) => {
  const store = useAppStore();
  const isListed = useAppSelector(state => selectIsWished(state, itemID));
  // The store can't mark an item whose status it doesn't have.
  const [isPressed, setIsPressed] = useState(false);
  const isWished = isListed ?? isPressed;

  const toggle = (messageDelay = 0) => {
    const wasWished = selectIsWished(store.getState(), itemID) ?? isWished;
    setIsPressed(!wasWished);
    onAction();
    if (wasWished || isInWish) {
      store.dispatch(stuffActions.hideSnackbar());
      return;
    }
    const tell = () =>
      store.dispatch(
        stuffActions.showSnackbar({
          icon: 'LinkCheck',
          message: 'В избранном',
          buttonTitle: 'Добавить в список',
          buttonParams: {onPress: () => openCollectionSheet(store, itemID)},
        }),
      );
    setTimeout(tell, messageDelay);
  };

  const toggleAfterSignIn = () => {
    // The account's own wish list may have the item already.
    if (!selectIsWished(store.getState(), itemID)) {
      toggle(TimeDelay.delay300);
    }
  };

  const press = () => {
    const state = store.getState();
    if (disabled || !isConnectedSelector(state)) {
      return;
    }
    if (selectUser(state)) {
      toggle();
    } else {
      openSignInSheet(store, toggleAfterSignIn);
    }
  };

  return {isWished, press};
};

const styles = StyleSheet.create({
  signIn: {height: 'auto', paddingTop: 0, paddingBottom: 16},
});
