import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {usePagedList} from 'App/components/itemList/usePagedList';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {wishActions} from 'App/store/wish';
import {COLLECTIONS_KEY} from 'App/store/wish/collections';

/** Paged list of the user's collections of favourites. Sagas that change a collection reload it. */
export const useWishCollections = () => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const pages = useAppSelector(({wish}) => wish.collections);
  const list = usePagedList(pages, {
    queryKey: COLLECTIONS_KEY,
    load: page => dispatch(wishActions.wishCollectionsRequest(page)),
    onNextPage: page => IvuAnalytics.page(page, route),
  });
  // The list has no retry button at its end, so retry a failed page when the user scrolls there.
  return {...list, loadMore: list.failure ? list.retry : list.loadMore};
};
