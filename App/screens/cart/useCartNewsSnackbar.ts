import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {isOpenSwipeModal, stuffActions} from 'App/store/stuff';
import {useEffect, useRef} from 'react';

/** True of a change, and of what only took long to come. */
const NEWS = 'В корзине есть важные сообщения';

/** What comes late waits above the rows that the buyer reads: he is told, and led there. */
export const useCartNewsSnackbar = (news: readonly string[], lead: () => void) => {
  const dispatch = useAppDispatch();
  const message = useAppSelector(({stuff}) => stuff.snackbarData?.message);
  const isSheetOpen = useAppSelector(isOpenSwipeModal);
  const isFocused = useIsScreenFocused();
  const told = useRef(new Set<string>());
  const hasNews = news.length > 0;
  useEffect(() => {
    // Its button leads nowhere else.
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
      // Another message, such as the one that brings a removed item back, has its time first.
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
