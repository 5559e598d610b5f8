import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {useIsCurrencyKnown} from 'App/components/items/CurrencySignProvider';
import {useLoadItemStatuses} from 'App/components/items/useLoadItemStatuses';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {catalogActions} from 'App/store/catalog';
import {selectRelatedItems} from 'App/store/catalog/itemLists';
import {selectPriceScope} from 'App/store/catalog/itemPage';
import {selectBuyerKeyParts} from 'App/store/user';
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
  const query = useAppSelector(({catalog}) => catalog.personalRecommendations);
  const scope = useAppSelector(selectPriceScope);
  const buyerKey = useAppSelector(selectBuyerKeyParts);
  const queryKey = JSON.stringify([scope, buyerKey]);
  useQueryLoader(
    query,
    queryKey,
    () => dispatch(catalogActions.personalRecommendationsRequest(queryKey)),
    isPersonal && !isItemView,
  );
  // Further attempts go on by themselves: a loader would come and go with each.
  const [failed, setFailed] = useState<string>();
  if (query.failure && query.failure.key !== failed) {
    setFailed(query.failure.key);
  }
  const isCurrent = query.loadedKey === queryKey;
  const isCurrencyKnown = useIsCurrencyKnown(isCurrent);
  const personal = useAppSelector(state =>
    selectRelatedItems(state, isPersonal && isCurrencyKnown ? _cart.id : undefined),
  );
  return {
    data: items ?? personal ?? (Constants.array as readonly Item[]),
    isLoading: !!query.pendingKey && query.pendingKey !== failed,
    isStale: !!personal && !isCurrent,
  };
};

/** Who loads the personal recommendations asks for their statuses, too: they are missing where the goods were there already. */
export const useLoadRecommendedStatuses = (
  data: readonly Item[],
  {type, isGetItemStatusInMount}: Source,
) =>
  useLoadItemStatuses(data, {
    isNeeded: type === _cart.id || !!isGetItemStatusInMount,
    version: isGetItemStatusInMount ? `${data.map(({id}) => id)}` : '',
  });

/** Gives what to call when the items come into sight. They are reported once, as soon as there are any. */
export const useRecommendationImpressions = (
  data: readonly Item[],
  algo?: string,
  rsId?: string,
) => {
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
