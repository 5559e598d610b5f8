import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import type {ScreenNavigation} from 'App/navigation/screen';
import {selectPagedItems} from 'App/store/catalog/itemLists';
import {stuffActions} from 'App/store/stuff';

/** Opens another page instead of the list if the server redirects the query. */
export const useRedirect = (listId: string, {goBack}: Pick<ScreenNavigation, 'goBack'>) => {
  const dispatch = useAppDispatch();
  const link = useAppSelector(state => selectPagedItems(state, listId).redirectTo);
  useEffectWhenFocused(() => {
    if (link) {
      // Go back first, because `openUrl` does nothing if the visible page changes in the meantime.
      goBack();
      dispatch(stuffActions.openUrl(link));
    }
  }, link);
};
