import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {getPurchaseTotal} from 'App/helpers/order/jpTexts';
import {selectIsOrderUpdating, selectPurchase, toSelectedIds} from 'App/store/jp';
import {getSelectedCityId} from 'App/store/location';
import {summaryActions} from 'App/store/order/summary';
import {hasFailedFor} from 'App/store/query';

/** Whether the checkout takes the requests that the organiser has chosen; `isAllowed` is absent until it is known. */
export const useOrderConditions = () => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const purchase = useAppSelector(selectPurchase);
  const isAwaited = useAppSelector(selectIsOrderUpdating);
  const query = useAppSelector(({order}) => order.conditions);
  const chosen = toSelectedIds(purchase);
  const queryKey = JSON.stringify(['jp', cityId, purchase?.id, chosen, getPurchaseTotal(purchase)]);
  const load = () => {
    dispatch(summaryActions.orderConditionRequest({queryKey, isJPPurchase: true}));
  };
  useQueryLoader(query, queryKey, load, chosen.length > 0 && !isAwaited);
  const isKnown = !isAwaited && query.loadedKey === queryKey;
  return {
    isAllowed: isKnown ? !!query.data?.checkout_allowed : undefined,
    hasFailed: !isAwaited && hasFailedFor(query, queryKey),
    load,
  };
};
