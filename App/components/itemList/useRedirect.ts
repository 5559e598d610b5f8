import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import type {ScreenNavigation} from 'App/navigation/screen';
import {selectPagedItems} from 'App/store/catalog/itemLists';
import {stuffActions} from 'App/store/stuff';

/** The server answers some queries by another page, which takes the place of the list. */
export const useRedirect = (listId: string, {goBack}: Pick<ScreenNavigation, 'goBack'>) => {
  const dispatch = useAppDispatch();
  const link = useAppSelector(state => selectPagedItems(state, listId).redirectTo);
  useEffectWhenFocused(() => {
    if (link) {
      // In this order: a link leads nobody on who has left the page that asked for it.
      goBack();
      dispatch(stuffActions.openUrl(link));
    }
  }, link);
};
