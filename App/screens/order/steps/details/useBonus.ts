import {useAppSelector} from 'App/helpers/hooks/store';
import {useOrderQuery} from 'App/screens/order/steps/useOrderQuery';
import {paymentBonusActions} from 'App/store/order/paymentBonuses';
import {selectBonus, selectBonusRequest} from 'App/store/order/paymentChoices';
import {selectOrderSum} from 'App/store/order/totals';
import {appManifestSelector} from 'App/store/stuff';

/**
 * Loads the bonuses that the order earns and those that can be spent on it. Returns the last offer
 * while the sum changes, because the page would jump otherwise.
 */
export const useBonus = () => {
  const isOffered = useAppSelector(state => !!appManifestSelector(state)?.showBonus);
  const offer = useAppSelector(selectBonus);
  const {request, isLoading, hasFailed, refresh} = useOrderQuery(
    ({order}) => order.bonus,
    selectBonusRequest,
    paymentBonusActions.getBonusRequest,
    isOffered,
  );
  const lastOffer = useAppSelector(state => state.order.bonus.data);
  const isSumPending = useAppSelector(state => selectOrderSum(state) === undefined);
  const isPending = isOffered && !!request && (!offer || isLoading) && !hasFailed;
  const fallback = isPending || isSumPending ? lastOffer : undefined;
  return {
    offer: offer ?? fallback,
    isPending,
    refresh: () => {
      if (isOffered) {
        refresh();
      }
    },
  };
};
