import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {paymentBonusActions} from 'App/store/order/paymentBonuses';
import {selectBonus, selectBonusRequest} from 'App/store/order/paymentChoices';
import {appManifestSelector} from 'App/store/stuff';

/** What the order earns in bonuses, and how many can be spent on it. */
export const useBonus = () => {
  const dispatch = useAppDispatch();
  const isOffered = useAppSelector(state => !!appManifestSelector(state)?.showBonus);
  const request = useAppSelector(selectBonusRequest);
  const offer = useAppSelector(selectBonus);
  const {hasFailed, ...answer} = useAppSelector(({order}) => order.bonus);
  const isNeeded = isOffered && !!request;
  const load = () => {
    if (request) {
      dispatch(paymentBonusActions.getBonusRequest(request));
    }
  };
  useInStep(answer, request?.question ?? '', load, isNeeded);
  return {offer, isAwaited: isNeeded && !offer && !hasFailed};
};
