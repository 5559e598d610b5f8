import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {jpActions, selectPurchase} from 'App/store/jp';
import {hasFailedFor} from 'App/store/query';
import {selectPurchaseId} from 'App/store/user';

/** The joint purchase that the user organises, in step with the server. */
export const usePurchase = (isNeeded = true) => {
  const dispatch = useAppDispatch();
  const purchaseId = useAppSelector(selectPurchaseId);
  const purchase = useAppSelector(selectPurchase);
  const query = useAppSelector(({jp}) => jp.purchase);
  const queryKey = String(purchaseId);
  const load = () => {
    if (purchaseId) {
      dispatch(jpActions.getPurchaseRequest(purchaseId));
    }
  };
  useQueryLoader(query, queryKey, load, isNeeded && !!purchaseId);
  return {
    purchaseId,
    purchase,
    isLoading: query.pendingKey !== undefined,
    hasFailed: hasFailedFor(query, queryKey),
    load,
  };
};
