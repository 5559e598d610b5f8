import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {usePagedList} from 'App/components/itemList/usePagedList';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {wishActions} from 'App/store/wish';
import {COLLECTIONS_KEY} from 'App/store/wish/collections';

/** The user's own lists of favourites. What changes them has them come anew. */
export const useWishCollections = () => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const pages = useAppSelector(({wish}) => wish.collections);
  const list = usePagedList(pages, {
    queryKey: COLLECTIONS_KEY,
    load: page => dispatch(wishActions.wishCollectionsRequest(page)),
    onNextPage: page => IvuAnalytics.page(page, route),
  });
  // Nothing stands behind the last of them that could be pressed after a failure.
  return {...list, loadMore: list.failure ? list.retry : list.loadMore};
};
