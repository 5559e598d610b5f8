import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {type ListRef, scrollToTop} from 'App/helpers/hooks/useTopOnTabPress';
import {isOpenSwipeModal, stuffActions} from 'App/store/stuff';
import {useEffect, useRef} from 'react';

/** True of a change, and of what only took long to come. */
const NEWS = 'В корзине есть важные сообщения';

/** What comes late stands above the rows that the buyer reads, where he doesn't see it: he is told, and led there. */
export const useLateNews = (news: readonly string[], list: ListRef) => {
  const dispatch = useAppDispatch();
  const message = useAppSelector(({stuff}) => stuff.snackbarData?.message);
  const isSheetOpen = useAppSelector(isOpenSwipeModal);
  const isInSight = useIsScreenInSight();
  useEffect(() => {
    // Its button leads nowhere else.
    if (!isInSight && message === NEWS) {
      dispatch(stuffActions.hideSnackbar());
    }
  }, [isInSight, message, dispatch]);
  const told = useRef(news);
  useEffect(() => {
    if (news.some(id => !told.current.includes(id)) && message !== NEWS) {
      // Another message, such as the one that brings a removed item back, has its time first.
      if (message || isSheetOpen) {
        return;
      }
      const show = () => {
        dispatch(stuffActions.hideSnackbar());
        scrollToTop(list);
      };
      dispatch(
        stuffActions.showSnackbar({
          message: NEWS,
          buttonTitle: 'Показать',
          buttonParams: {onPress: show},
        }),
      );
    }
    told.current = news;
  }, [news, message, isSheetOpen, list, dispatch]);
};
