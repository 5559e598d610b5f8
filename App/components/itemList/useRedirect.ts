import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useWhenInSight} from 'App/helpers/hooks/useWhenInSight';
import type {ScreenNavigation} from 'App/navigation/screen';
import {selectGoodsPages} from 'App/store/catalog/itemLists';
import {stuffActions} from 'App/store/stuff';

/** The server answers some queries by another page, which takes the place of the list. */
export const useRedirect = (listId: string, {goBack}: Pick<ScreenNavigation, 'goBack'>) => {
  const dispatch = useAppDispatch();
  const link = useAppSelector(state => selectGoodsPages(state, listId).redirectTo);
  useWhenInSight(() => {
    if (link) {
      // In this order: a link leads nobody on who has left the page that asked for it.
      goBack();
      dispatch(stuffActions.openUrl(link));
    }
  }, link);
};
