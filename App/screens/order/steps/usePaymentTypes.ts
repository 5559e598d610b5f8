import {useAppSelector} from 'App/helpers/hooks/store';
import {selectDeliveryPaymentsRequest, selectPaymentOffer} from 'App/store/order/paymentChoices';
import {paymentTypeActions} from 'App/store/order/paymentTypes';
import {useDelivery} from './useDelivery';
import {useOrderInfo} from './useOrderInfo';
import {useOrderQuery} from './useOrderQuery';

/**
 * Loads the payment methods for the user's choices so far, and the data that they depend on. The
 * step before the payment also calls this hook, so that the methods are loaded when the payment
 * step opens.
 */
export const usePaymentTypes = () => {
  const delivery = useDelivery();
  const summary = useOrderInfo();
  const types = useOrderQuery(
    ({order}) => order.paymentTypes,
    selectDeliveryPaymentsRequest,
    paymentTypeActions.deliveryPaymentsRequest,
  );
  const offer = useAppSelector(selectPaymentOffer);
  // The request for payment methods needs the order's total. If the total has failed to load,
  // report and retry that instead.
  const {hasFailed, load} = types.request ? types : summary;
  return {
    offer,
    isLoading: types.isLoading,
    hasFailed,
    load,
    delivery,
    summary,
  };
};
