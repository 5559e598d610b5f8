import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {GiftPromotion} from 'App/api/records/gift';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';

/**
 * Returns a function that shows the terms of a gift promotion, or undefined if they aren't loaded.
 */
export const useShowPromotionTerms = (promotion: GiftPromotion | undefined, pageType: string) => {
  const dispatch = useAppDispatch();
  const {description} = promotion ?? {};
  return description
    ? () => {
        IvuAnalytics.gifts('conditions', undefined, pageType);
        dispatch(
          stuffActions.showSwipeModal('HtmlView', {
            titleModal: 'Информация об акции',
            isFullScreen: true,
            text: description,
            textSelectable: true,
          }),
        );
      }
    : undefined;
};
