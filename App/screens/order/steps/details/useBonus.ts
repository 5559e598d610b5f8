import {useAppSelector} from 'App/helpers/hooks/store';
import {useOrderAnswer} from 'App/screens/order/steps/useOrderAnswer';
import {paymentBonusActions} from 'App/store/order/paymentBonuses';
import {selectBonus, selectBonusRequest} from 'App/store/order/paymentChoices';
import {appManifestSelector} from 'App/store/stuff';

/** What the order earns in bonuses, and how many can be spent on it. */
export const useBonus = () => {
  const isOffered = useAppSelector(state => !!appManifestSelector(state)?.showBonus);
  const offer = useAppSelector(selectBonus);
  const {request, hasFailed} = useOrderAnswer(
    ({order}) => order.bonus,
    selectBonusRequest,
    paymentBonusActions.getBonusRequest,
    isOffered,
  );
  return {offer, isAwaited: isOffered && !!request && !offer && !hasFailed};
};
