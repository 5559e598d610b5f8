/*
 * Provides the actions a user can take on reviews: write one, edit one or react to one. Writing
 * and reacting need a signed-in user and otherwise lead to the sign-in dialog, while editing goes
 * straight to the form.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ItemReview} from 'App/api/records/review';
import {getAuthDialogAction} from 'App/components/auth/getAuthDialogAction';
import {useAppStore} from 'App/helpers/hooks/store';
import type {Reviewable} from 'App/helpers/item/reviews';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {selectIsOffline, showOffline} from 'App/store/stuff';
import {selectUser} from 'App/store/user';

export const useReviewActions = (pageType: string) => {
  // The state is read at the moment of the press, so a sign-in after the last render still counts.
  const {dispatch, getState} = useAppStore();
  return {
    write: (item: Reviewable) => {
      const open = () => getInstance()?.push('CreateReview', {item, addTabProfileToClaim: true});
      if (selectUser(getState())) {
        open();
      } else {
        // `open` goes along as the follow-up action, whereas `react` passes none.
        getAuthDialogAction('Чтобы оставить отзыв, войдите или зарегистрируйтесь', open);
      }
    },
    edit: (review: ItemReview) =>
      getInstance()?.push('CreateReview', {
        item: review.item ?? {},
        review,
        addTabProfileToClaim: true,
      }),
    react: ({id: reviewId, userReaction}: ItemReview, isLike: boolean) => {
      // Sent before the checks, so presses by guests and offline users are counted too.
      IvuAnalytics.itemReviewReaction(isLike ? 'like' : 'dislike', pageType);
      if (!selectUser(getState())) {
        getAuthDialogAction('Чтобы оценить отзыв, войдите или зарегистрируйтесь');
      } else if (selectIsOffline(getState())) {
        dispatch(showOffline());
      } else {
        dispatch(catalogActions.processReviewReactionRequest({isLike, reviewId, userReaction}));
      }
    },
  };
};
