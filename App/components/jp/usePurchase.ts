import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {jpActions, selectPurchase} from 'App/store/jp';
import {selectPurchaseId} from 'App/store/user';

/** Loads the joint purchase that the user organises. */
export const usePurchase = (isNeeded = true) => {
  const dispatch = useAppDispatch();
  const purchaseId = useAppSelector(selectPurchaseId);
  const purchase = useAppSelector(selectPurchase);
  const load = () => {
    if (purchaseId) {
      dispatch(jpActions.getPurchaseRequest(purchaseId));
    }
  };
  const {isLoading, hasFailed} = useQuery(
    useAppSelector(({jp}) => jp.purchase),
    String(purchaseId),
    load,
    isNeeded && !!purchaseId,
  );
  return {purchaseId, purchase, isLoading, hasFailed, load};
};
