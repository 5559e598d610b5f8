import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {getPurchaseTotal} from 'App/helpers/order/jpTexts';
import {hasFailedFor} from 'App/store/answer';
import {selectIsOrderAwaited, selectPurchase, toSelectedIds} from 'App/store/jp';
import {getSelectedCityId} from 'App/store/location';
import {summaryActions} from 'App/store/order/summary';

/** Whether the checkout takes the requests that the organiser has chosen; `isAllowed` is absent until it is known. */
export const useOrderConditions = () => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const purchase = useAppSelector(selectPurchase);
  const isAwaited = useAppSelector(selectIsOrderAwaited);
  const answer = useAppSelector(({order}) => order.conditions);
  const chosen = toSelectedIds(purchase);
  const question = JSON.stringify(['jp', cityId, purchase?.id, chosen, getPurchaseTotal(purchase)]);
  const load = () => {
    dispatch(summaryActions.orderConditionRequest({question, isJPPurchase: true}));
  };
  useInStep(answer, question, load, chosen.length > 0 && !isAwaited);
  const isKnown = !isAwaited && answer.answered === question;
  return {
    isAllowed: isKnown ? !!answer.data?.checkout_allowed : undefined,
    hasFailed: !isAwaited && hasFailedFor(answer, question),
    load,
  };
};
