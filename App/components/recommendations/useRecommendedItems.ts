import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {useArePricesKnown} from 'App/components/items/PricesAsTheyCame';
import {useFreshStatuses} from 'App/components/items/useFreshStatuses';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {catalogActions} from 'App/store/catalog';
import {selectRelatedItems} from 'App/store/catalog/itemLists';
import {selectDeliveryPlace} from 'App/store/catalog/itemPage';
import {selectBuyer} from 'App/store/user';
import {useEffect, useRef, useState} from 'react';

type Source = {
  type?: number | string;
  items?: readonly Item[];
  isItemView?: boolean;
  isGetItemStatusInMount?: boolean;
};

const {_cart} = Constants.recommendationTypes;

/**
 * The personal recommendations are loaded by the first block that shows them, and anew where other prices
 * hold: in another city or currency, or for another buyer.
 */
export const useRecommendedItems = ({type, items, isItemView}: Source) => {
  const dispatch = useAppDispatch();
  const isPersonal = type === _cart.id && !items;
  const answer = useAppSelector(({catalog}) => catalog.personalRecommendations);
  const place = useAppSelector(selectDeliveryPlace);
  const buyer = useAppSelector(selectBuyer);
  const question = JSON.stringify([place, buyer]);
  useInStep(
    answer,
    question,
    () => dispatch(catalogActions.personalRecommendationsRequest(question)),
    isPersonal && !isItemView,
  );
  // Further attempts go on by themselves: a loader would come and go with each.
  const [failed, setFailed] = useState<string>();
  if (answer.failure && answer.failure.question !== failed) {
    setFailed(answer.failure.question);
  }
  const isCurrent = answer.answered === question;
  const arePricesKnown = useArePricesKnown(isCurrent);
  const personal = useAppSelector(state =>
    selectRelatedItems(state, isPersonal && arePricesKnown ? _cart.id : undefined),
  );
  return {
    data: items ?? personal ?? (Constants.array as readonly Item[]),
    isLoading: !!answer.asked && answer.asked !== failed,
    isOutdated: !!personal && !isCurrent,
  };
};

/** Who loads the personal recommendations asks for their statuses, too: they are missing where the goods were there already. */
export const useRecommendedStatuses = (
  data: readonly Item[],
  {type, isGetItemStatusInMount}: Source,
) =>
  useFreshStatuses(data, {
    isNeeded: type === _cart.id || !!isGetItemStatusInMount,
    version: isGetItemStatusInMount ? `${data.map(({id}) => id)}` : '',
  });

/** Gives what to call when the items come into sight. They are reported once, as soon as there are any. */
export const useSeenReport = (data: readonly Item[], algo?: string, rsId?: string) => {
  const {route} = usePressOrigin();
  const [isSeen, setIsSeen] = useState(false);
  const hasReported = useRef(false);
  useEffect(() => {
    const sids = data.flatMap(({sid}) => sid ?? []);
    if (isSeen && algo && sids.length && !hasReported.current) {
      hasReported.current = true;
      IvuAnalytics.rsView(algo, sids, rsId, undefined, route);
    }
  }, [isSeen, algo, data, rsId, route]);
  return () => setIsSeen(true);
};
