import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {useFreshStatuses} from 'App/components/items/useFreshStatuses';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useWhenInSight} from 'App/helpers/hooks/useWhenInSight';
import {catalogActions} from 'App/store/catalog';
import {selectRelatedItems} from 'App/store/catalog/itemLists';
import {selectCurrencyName} from 'App/store/user';
import {useEffect, useRef, useState} from 'react';

type Source = {
  type?: number | string;
  items?: readonly Item[];
  isItemView?: boolean;
  isGetItemStatusInMount?: boolean;
};

const {_cart} = Constants.recommendationTypes;

/** The personal recommendations are loaded by the first block that shows them. */
export const useRecommendedItems = ({type, items, isItemView}: Source) => {
  const {dispatch, getState} = useAppStore();
  const isPersonal = type === _cart.id && !items;
  const recommended = useAppSelector(state =>
    selectRelatedItems(state, isPersonal ? _cart.id : undefined),
  );
  const currency = useAppSelector(selectCurrencyName);
  const cityId = useAppSelector(({location}) => location.selectedCity?.id);
  useWhenInSight(() => {
    const {personalRecommendations, fetchingPersonalRecommendations} = getState().catalog;
    if (
      isPersonal &&
      !isItemView &&
      !personalRecommendations?.length &&
      !fetchingPersonalRecommendations
    ) {
      dispatch(catalogActions.personalRecommendationsRequest());
    }
  }, `${currency} ${cityId}`);
  return items ?? recommended ?? (Constants.array as readonly Item[]);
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
