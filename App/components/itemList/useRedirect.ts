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
      // Go back before the link opens: a link is ignored if the user leaves the page on which it
      // was opened.
      goBack();
      dispatch(stuffActions.openUrl(link));
    }
  }, link);
};
