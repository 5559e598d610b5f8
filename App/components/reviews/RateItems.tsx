import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {EvaluationItem} from 'App/api/records/review';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {getItemsForEvaluation} from 'App/store/catalog/reviews';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {useEffect, useState} from 'react';
import {PollModal} from './PollModal';

const getRoute = () => getInstance()?.getCurrentRoute();

/** Reports to analytics that the sheet has closed, unless it shows the profile's items. */
const useClosingReport = (isProfile?: boolean) => {
  // Remember the page, because another one may be visible when the sheet closes.
  const [openedOn] = useState(getRoute);
  useEffect(
    () => () => {
      if (!isProfile) {
        IvuAnalytics.curtainReview('close', undefined, openedOn);
      }
    },
    [isProfile, openedOn],
  );
};

/**
 * Content of the sheet with bought items that the user can review. Shows the profile's items if
 * `isProfile` is set, otherwise those of the home page.
 */
export const RateItems = ({isProfile}: SheetParams['RateItems']) => {
  const dispatch = useAppDispatch();
  const homeItems = useAppSelector(getItemsForEvaluation);
  const profileItems = useAppSelector(({catalog}) => catalog.itemsForWidgetEvaluation);
  const items = (isProfile ? profileItems : homeItems) ?? [];
  const isEmpty = !items.length;

  useEffect(() => {
    if (isEmpty) {
      dispatch(stuffActions.hideSwipeModal());
    }
  }, [dispatch, isEmpty]);
  useClosingReport(isProfile);

  const open = (item: EvaluationItem) => {
    IvuAnalytics.curtainReview('agree', item.sid, getRoute());
    dispatch(stuffActions.hideSwipeModal());
    getInstance()?.push('CreateReview', {
      item,
      isOpenFromStack: true,
      isProfile,
      // A claim that the user starts from the review form must open in the profile tab. From the
      // profile, it does so anyway.
      addTabProfileToClaim: !isProfile,
    });
  };
  const decline = ({itemId}: EvaluationItem) => {
    // In the profile, also update the number of items that wait for a review.
    dispatch(
      isProfile
        ? catalogActions.declineItemWidgetEvaluationRequest(itemId, true)
        : catalogActions.declineItemEvaluationRequest(itemId),
    );
    // Analytics expects the item's id here, and its `sid` only in the event "agree".
    IvuAnalytics.curtainReview('close_review', itemId, getRoute());
  };
  return <PollModal items={items} onPress={open} onDecline={decline} />;
};
