import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {getPurchaseTotal} from 'App/helpers/order/jpTexts';
import {selectIsOrderUpdating, selectPurchase, toSelectedIds} from 'App/store/jp';
import {getSelectedCityId} from 'App/store/location';
import {summaryActions} from 'App/store/order/summary';
import {toQueryKey} from 'App/store/pagedList';

/**
 * Loads whether the organiser can order the selected requests. `isAllowed` is undefined until the
 * response arrives.
 */
export const useOrderConditions = () => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const purchase = useAppSelector(selectPurchase);
  // Don't load the conditions while the server saves a selection, because the order's total is
  // unknown until then.
  const isUpdating = useAppSelector(selectIsOrderUpdating);
  const selectedIds = toSelectedIds(purchase);
  const queryKey = toQueryKey({
    cityId,
    purchaseId: purchase?.id,
    selectedIds,
    total: getPurchaseTotal(purchase),
  });
  const load = () => {
    dispatch(summaryActions.orderConditionRequest({queryKey, isJPPurchase: true}));
  };
  const {data, isCurrent, hasFailed} = useQuery(
    useAppSelector(({order}) => order.conditions),
    queryKey,
    load,
    selectedIds.length > 0 && !isUpdating,
  );
  return {
    isAllowed: isCurrent && !isUpdating ? !!data?.checkout_allowed : undefined,
    hasFailed: hasFailed && !isUpdating,
    load,
  };
};
