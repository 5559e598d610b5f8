import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {isOpenSwipeModal, stuffActions} from 'App/store/stuff';
import {useEffect, useRef} from 'react';

/** Worded so that it fits both changes in the cart and notices that were only slow to load. */
const NEWS = 'В корзине есть важные сообщения';

/** Shows a message if new content (`news`) is held back above the rows. Its button calls `lead` to scroll there. */
export const useCartNewsSnackbar = (news: readonly string[], lead: () => void) => {
  const dispatch = useAppDispatch();
  const message = useAppSelector(({stuff}) => stuff.snackbarData?.message);
  const isSheetOpen = useAppSelector(isOpenSwipeModal);
  const isFocused = useIsScreenFocused();
  const told = useRef(new Set<string>());
  const hasNews = news.length > 0;
  useEffect(() => {
    // The content is visible now, so the message's button has nothing left to show.
    if (!hasNews && message === NEWS) {
      dispatch(stuffActions.hideSnackbar());
    }
  }, [hasNews, message, dispatch]);
  useEffect(() => {
    if (!isFocused) {
      told.current.clear();
    }
  }, [isFocused]);
  useEffect(() => {
    if (news.some(id => !told.current.has(id)) && message !== NEWS) {
      // Wait until other messages are closed, such as the one that restores a removed item.
      if (message || isSheetOpen) {
        return;
      }
      const buttonParams = {onPress: lead};
      dispatch(stuffActions.showSnackbar({message: NEWS, buttonTitle: 'Показать', buttonParams}));
    }
    for (const id of news) {
      told.current.add(id);
    }
  }, [news, message, isSheetOpen, lead, dispatch]);
};
