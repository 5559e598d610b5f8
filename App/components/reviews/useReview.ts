import {usePages} from 'App/components/itemList/usePages';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectReview, selectReviews, toSingleKey} from 'App/store/catalog/reviews';
import {toListQuestion} from 'App/store/pages';
import {selectUserID} from 'App/store/user';

/** One review of an item. It is asked for by itself where the item's list doesn't have it. */
export const useReview = (itemId: number, reviewId?: number) => {
  const dispatch = useAppDispatch();
  const userId = useAppSelector(selectUserID);
  const review = useAppSelector(state => selectReview(state, itemId, reviewId ?? 0));
  const single = useAppSelector(state => selectReviews(state, toSingleKey(reviewId ?? 0)));
  const question = toListQuestion({reviewId, userId});
  const {failure, retry} = usePages(single, {
    question,
    isReady: reviewId !== undefined && !review,
    load: () => {
      dispatch(catalogActions.getItemReviewRequest(reviewId ?? 0, question));
    },
  });
  return {review, hasFailed: !!failure, retry};
};
