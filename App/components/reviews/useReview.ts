import {usePagedList} from 'App/components/itemList/usePagedList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectReview, selectReviews, toReviewKey} from 'App/store/catalog/reviews';
import {toQueryKey} from 'App/store/pagedList';
import {selectUserID} from 'App/store/user';

/** Returns a review of an item. Loads it if it isn't among the item's loaded reviews. */
export const useReview = (itemId: number, reviewId?: number) => {
  const dispatch = useAppDispatch();
  const userId = useAppSelector(selectUserID);
  // Pass 0 if there is no `reviewId`, because no review has this id.
  const review = useAppSelector(state => selectReview(state, itemId, reviewId ?? 0));
  // A review that isn't in the item's list is loaded into a list of its own.
  const ownList = useAppSelector(state => selectReviews(state, toReviewKey(reviewId ?? 0)));
  const queryKey = toQueryKey({reviewId, userId});
  const {failure, retry} = usePagedList(ownList, {
    queryKey,
    isReady: reviewId !== undefined && !review,
    load: () => {
      dispatch(catalogActions.getItemReviewRequest(reviewId ?? 0, queryKey));
    },
  });
  return {review, hasFailed: !!failure, retry};
};
