import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {isOpenSwipeModal, stuffActions} from 'App/store/stuff';
import {useEffect, useRef} from 'react';

/** Worded so that it fits both changes in the cart and notices that were only slow to load. */
const NEWS = 'В корзине есть важные сообщения';

/**
 * Shows a message if new content (`news`) is held back above the rows. Its button calls `scrollUp`
 * to scroll there.
 */
export const useCartNewsSnackbar = (news: readonly string[], scrollUp: () => void) => {
  const dispatch = useAppDispatch();
  const message = useAppSelector(({stuff}) => stuff.snackbarData?.message);
  const isSheetOpen = useAppSelector(isOpenSwipeModal);
  const isFocused = useIsScreenFocused();
  /** Ids of the new content that was already reported on this visit. */
  const reportedIds = useRef(new Set<string>());
  const hasNews = news.length > 0;
  useEffect(() => {
    // All new content above the rows is visible now, or the user has left the cart. Hide the
    // message, because its button "Показать" would do nothing.
    if (!hasNews && message === NEWS) {
      dispatch(stuffActions.hideSnackbar());
    }
  }, [hasNews, message, dispatch]);
  useEffect(() => {
    if (!isFocused) {
      reportedIds.current.clear();
    }
  }, [isFocused]);
  useEffect(() => {
    const unreportedIds = news.filter(id => !reportedIds.current.has(id));
    if (!unreportedIds.length) {
      return;
    }
    // If the message is still visible, it also applies to the latest content.
    if (message !== NEWS) {
      // Wait until another message has closed. Its button may restore a removed item.
      if (message || isSheetOpen) {
        return;
      }
      const buttonParams = {onPress: scrollUp};
      dispatch(stuffActions.showSnackbar({message: NEWS, buttonTitle: 'Показать', buttonParams}));
    }
    for (const id of unreportedIds) {
      reportedIds.current.add(id);
    }
  }, [news, message, isSheetOpen, scrollUp, dispatch]);
};
