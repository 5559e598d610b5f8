import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {jpActions, selectPurchase} from 'App/store/jp';
import {selectPurchaseId} from 'App/store/user';

/** The joint purchase that the user organises, in step with the server. */
export const usePurchase = (isNeeded = true) => {
  const dispatch = useAppDispatch();
  const purchaseId = useAppSelector(selectPurchaseId);
  const purchase = useAppSelector(selectPurchase);
  const {hasFailed, ...answer} = useAppSelector(({jp}) => jp.purchase);
  const load = () => {
    if (purchaseId) {
      dispatch(jpActions.getPurchaseRequest(purchaseId));
    }
  };
  useInStep(answer, String(purchaseId), load, isNeeded && !!purchaseId);
  const isLoading = answer.asked !== undefined;
  return {purchaseId, purchase, isLoading, hasFailed: !!hasFailed, load};
};
