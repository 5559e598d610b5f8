import {usePagedList} from 'App/components/itemList/usePagedList';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectReviews} from 'App/store/catalog/reviews';
import {USER_REVIEWS} from 'App/store/catalog/state';
import {toQueryKey} from 'App/store/pagedList';
import {selectUserID} from 'App/store/user';

type ReviewsSettings = {
  /** If undefined, the user's own reviews are loaded. */
  itemId?: number;
  sort?: string;
  isReady?: boolean;
};

/**
 * Paged list of reviews. Each newly opened screen reloads the list, so that it shows new reviews.
 */
export const useReviews = ({itemId, sort, isReady}: ReviewsSettings) => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const userId = useAppSelector(selectUserID);
  const pages = useAppSelector(state => selectReviews(state, itemId ?? USER_REVIEWS));
  const queryKey = toQueryKey({screen: route?.key, sort: sort || undefined, userId});
  const load = (page: number) => {
    dispatch(catalogActions.itemReviewsRequest({itemId, page, sort, queryKey}));
  };
  return {...usePagedList(pages, {queryKey, load, isReady}), count: pages.meta?.totalCount};
};
