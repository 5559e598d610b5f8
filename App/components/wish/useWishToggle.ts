import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import type {RootState} from 'App/store/rootReducer';
import {selectIsOffline, showOffline, stuffActions} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {selectIsWished} from 'App/store/wish';
import {openCollectionSheet} from './openCollectionSheet';

export type WishToggleOptions = {
  itemID: number;
  /** Asks the store to put the item into the wish list, or to take it out. */
  onAction: (isWished: boolean) => void;
  /** What the owner knows of the item; it counts until the store knows better. */
  isInWish?: boolean;
  disabled?: boolean;
};

/**
 * The heart of an item and what a press on it does. For owners that draw a heart of their own; the
 * others take `WishButton`.
 */
export const useWishToggle = ({itemID, onAction, isInWish, disabled}: WishToggleOptions) => {
  const store = useAppStore();
  const selectIsFilled = (state: RootState) => selectIsWished(state, itemID, isInWish);
  const isWished = useAppSelector(selectIsFilled);

  const toggle = (messageDelay = 0) => {
    const wasWished = selectIsFilled(store.getState());
    onAction(!wasWished);
    if (wasWished) {
      store.dispatch(stuffActions.hideSnackbar());
      return;
    }
    const tell = () =>
      // The server may have refused it by now.
      selectIsFilled(store.getState()) &&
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
    if (!selectIsFilled(store.getState())) {
      toggle(TimeDelay.delay300);
    }
  };

  const press = () => {
    const state = store.getState();
    if (disabled) {
      return;
    }
    if (selectIsOffline(state)) {
      store.dispatch(showOffline());
    } else if (selectUser(state)) {
      toggle();
    } else {
      store.dispatch(stuffActions.showSwipeModal('WishSignIn', {onSuccess: toggleAfterSignIn}));
    }
  };

  return {isWished, press};
};
