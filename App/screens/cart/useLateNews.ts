import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {type ListRef, scrollToTop} from 'App/helpers/hooks/useTopOnTabPress';
import {isOpenSwipeModal, stuffActions} from 'App/store/stuff';
import {useEffect, useRef} from 'react';

/** True of a change, and of what only took long to come. */
const NEWS = 'В корзине есть важные сообщения';

/** What comes late stands above the rows that the buyer reads, where he doesn't see it: he is told, and led there. */
export const useLateNews = (count: number, list: ListRef) => {
  const dispatch = useAppDispatch();
  const message = useAppSelector(({stuff}) => stuff.snackbarData?.message);
  const isSheetOpen = useAppSelector(isOpenSwipeModal);
  const toldCount = useRef(0);
  useEffect(() => {
    if (count > toldCount.current && message !== NEWS) {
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
    toldCount.current = count;
  }, [count, message, isSheetOpen, list, dispatch]);
};
