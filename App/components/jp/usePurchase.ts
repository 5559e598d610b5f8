import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {hasFailedFor} from 'App/store/answer';
import {jpActions, selectPurchase} from 'App/store/jp';
import {selectPurchaseId} from 'App/store/user';

/** The joint purchase that the user organises, in step with the server. */
export const usePurchase = (isNeeded = true) => {
  const dispatch = useAppDispatch();
  const purchaseId = useAppSelector(selectPurchaseId);
  const purchase = useAppSelector(selectPurchase);
  const answer = useAppSelector(({jp}) => jp.purchase);
  const question = String(purchaseId);
  const load = () => {
    if (purchaseId) {
      dispatch(jpActions.getPurchaseRequest(purchaseId));
    }
  };
  useInStep(answer, question, load, isNeeded && !!purchaseId);
  return {
    purchaseId,
    purchase,
    isLoading: answer.asked !== undefined,
    hasFailed: hasFailedFor(answer, question),
    load,
  };
};
