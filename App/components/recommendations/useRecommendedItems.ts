import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {useIsCurrencyKnown} from 'App/components/items/CurrencySignProvider';
import {useLoadItemStatuses} from 'App/components/items/useLoadItemStatuses';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {catalogActions} from 'App/store/catalog';
import {selectRelatedItems} from 'App/store/catalog/itemLists';
import {selectPriceScope} from 'App/store/catalog/itemPage';
import {toQueryKey} from 'App/store/pagedList';
import {selectBuyerKeyParts} from 'App/store/user';
import {useEffect, useRef, useState} from 'react';

type Source = {
  type?: number | string;
  items?: readonly Item[];
  isItemView?: boolean;
  isGetItemStatusInMount?: boolean;
};

const {_cart} = Constants.recommendationTypes;

/** Whether the query has failed with this key. Stays true while the request is repeated. */
const useHasFailedBefore = (queryKey: string, hasFailed: boolean) => {
  const [failedKey, setFailedKey] = useState<string>();
  if (hasFailed && failedKey !== queryKey) {
    setFailedKey(queryKey);
  }
  return failedKey === queryKey;
};

/**
 * Returns the items of a recommendation block: `items`, or the user's personal recommendations for
 * the type `_cart`. The first block that needs the personal recommendations loads them. They reload
 * for another city, currency or user, because the prices differ.
 */
export const useRecommendedItems = ({type, items, isItemView}: Source) => {
  const dispatch = useAppDispatch();
  const isPersonal = type === _cart.id && !items;
  const scope = useAppSelector(selectPriceScope);
  const buyerKey = useAppSelector(selectBuyerKeyParts);
  const queryKey = toQueryKey({scope, ...buyerKey});
  // On an item's page, show personal recommendations only if another page has loaded them.
  const mayLoad = isPersonal && !isItemView;
  const {isCurrent, isLoading, hasFailed} = useQuery(
    useAppSelector(({catalog}) => catalog.personalRecommendations),
    queryKey,
    () => dispatch(catalogActions.personalRecommendationsRequest(queryKey)),
    mayLoad,
  );
  const hasFailedBefore = useHasFailedBefore(queryKey, hasFailed);
  const isCurrencyKnown = useIsCurrencyKnown(isCurrent);
  // Hide personal recommendations while the currency of their prices is unknown.
  const personal = useAppSelector(state =>
    selectRelatedItems(state, isPersonal && isCurrencyKnown ? _cart.id : undefined),
  );
  return {
    data: items ?? personal ?? (Constants.array as readonly Item[]),
    // After a failure, the saga retries automatically. Don't show the loader for each attempt.
    isLoading: isLoading && !hasFailedBefore,
    isStale: !!personal && !isCurrent,
  };
};

/**
 * Loads the stock and delivery dates of recommended items if they are missing. Several screens
 * share the personal recommendations, but the saga loads this data only for the screen that has
 * requested them.
 */
export const useLoadRecommendedStatuses = (
  data: readonly Item[],
  {type, isGetItemStatusInMount}: Source,
) =>
  useLoadItemStatuses(data, {
    loadsMissing: type === _cart.id || !!isGetItemStatusInMount,
    // With `isGetItemStatusInMount`, also load the delivery dates when the block gets other items.
    version: isGetItemStatusInMount ? `${data.map(({id}) => id)}` : '',
  });

/**
 * Returns a function to call when the block becomes visible. It reports the items to analytics
 * once, as soon as they are loaded.
 */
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
