import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {isOfflineSelector, stuffActions, tellOffline} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {selectIsWished} from 'App/store/wish';
import {openCollectionSheet} from './openCollectionSheet';

export type WishToggleOptions = {
  itemID: number;
  /** Asks the store to put the item into the wish list, or to take it out. */
  onAction: () => void;
  /** The owner knows that the item is in the wish list: taking it out needs no message. */
  isInWish?: boolean;
  disabled?: boolean;
};

/**
 * The heart of an item and what a press on it does. For owners that draw a heart of their own; the
 * others take `WishButton`.
 */
export const useWishToggle = ({itemID, onAction, isInWish, disabled}: WishToggleOptions) => {
  const store = useAppStore();
  const isWished = useAppSelector(state => selectIsWished(state, itemID));

  const toggle = (messageDelay = 0) => {
    const wasWished = selectIsWished(store.getState(), itemID);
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
    if (disabled) {
      return;
    }
    if (isOfflineSelector(state)) {
      store.dispatch(tellOffline());
    } else if (selectUser(state)) {
      toggle();
    } else {
      store.dispatch(stuffActions.showSwipeModal('WishSignIn', {onSuccess: toggleAfterSignIn}));
    }
  };

  return {isWished, press};
};
