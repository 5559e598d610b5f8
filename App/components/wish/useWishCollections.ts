import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {usePages} from 'App/components/itemList/usePages';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {wishActions} from 'App/store/wish';
import {OWN_COLLECTIONS} from 'App/store/wish/collections';

/** The user's own lists of favourites. What changes them has them come anew. */
export const useWishCollections = () => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const pages = useAppSelector(({wish}) => wish.collections);
  const list = usePages(pages, {
    question: OWN_COLLECTIONS,
    load: page => dispatch(wishActions.wishCollectionsRequest(page)),
    onNextPage: page => IvuAnalytics.page(page, route),
  });
  // Nothing stands behind the last of them that could be pressed after a failure.
  return {...list, loadMore: list.failure ? list.retry : list.loadMore};
};
