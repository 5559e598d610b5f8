import {usePagedList} from 'App/components/itemList/usePagedList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectReview, selectReviews, toReviewKey} from 'App/store/catalog/reviews';
import {toQueryKey} from 'App/store/pagedList';
import {selectUserID} from 'App/store/user';

/** Used if there is no `reviewId`. No review has this id. */
const NO_REVIEW = 0;

/** Returns a review of an item. Loads it if it isn't among the item's loaded reviews. */
export const useReview = (itemId: number, reviewId?: number) => {
  const dispatch = useAppDispatch();
  const userId = useAppSelector(selectUserID);
  const id = reviewId ?? NO_REVIEW;
  const review = useAppSelector(state => selectReview(state, itemId, id));
  // A review that isn't in the item's list is loaded into a separate list.
  const separateList = useAppSelector(state => selectReviews(state, toReviewKey(id)));
  const queryKey = toQueryKey({reviewId, userId});
  const {failure, retry} = usePagedList(separateList, {
    queryKey,
    isReady: reviewId !== undefined && !review,
    load: () => {
      dispatch(catalogActions.getItemReviewRequest(id, queryKey));
    },
  });
  return {review, hasFailed: !!failure, retry};
};
