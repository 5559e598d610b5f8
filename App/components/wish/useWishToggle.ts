import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import type {RootState} from 'App/store/rootReducer';
import {selectIsOffline, showOffline, stuffActions} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {selectIsWished} from 'App/store/wish';
import {openCollectionSheet} from './openCollectionSheet';

export type WishToggleOptions = {
  itemID: number;
  /** Dispatches the action that adds the item to the favourites or removes it. */
  onAction: (isWished: boolean) => void;
  /** Whether the item is a favourite. Used until the item's status is loaded. */
  isInWish?: boolean;
  disabled?: boolean;
};

/**
 * Returns whether an item is a favourite, and the press handler of its heart. Only for components
 * that render their own heart: others use `WishButton`.
 */
export const useWishToggle = ({itemID, onAction, isInWish, disabled}: WishToggleOptions) => {
  const store = useAppStore();
  const selectIsFilled = (state: RootState) => selectIsWished(state, itemID, isInWish);
  const isWished = useAppSelector(selectIsFilled);

  const showMessage = () => {
    // The server may have rejected the new favourite by now.
    if (selectIsFilled(store.getState())) {
      store.dispatch(
        stuffActions.showSnackbar({
          icon: 'LinkCheck',
          message: 'В избранном',
          buttonTitle: 'Добавить в список',
          buttonParams: {onPress: () => openCollectionSheet(store, itemID)},
        }),
      );
    }
  };
  const toggle = (messageDelay = 0) => {
    const wasWished = selectIsFilled(store.getState());
    onAction(!wasWished);
    if (wasWished) {
      store.dispatch(stuffActions.hideSnackbar());
    } else {
      setTimeout(showMessage, messageDelay);
    }
  };

  const toggleAfterSignIn = () => {
    // Don't remove the item if it is already in the account's favourites.
    if (!selectIsFilled(store.getState())) {
      toggle(TimeDelay.delay300);
    }
  };

  const press = () => {
    if (disabled) {
      return;
    }
    const state = store.getState();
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
