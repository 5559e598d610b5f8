import {useAppSelector} from 'App/helpers/hooks/store';
import {selectDeliveryPaymentsRequest, selectPaymentOffer} from 'App/store/order/paymentChoices';
import {paymentTypeActions} from 'App/store/order/paymentTypes';
import {useDelivery} from './useDelivery';
import {useOrderInfo} from './useOrderInfo';
import {useOrderQuery} from './useOrderQuery';

/**
 * The ways to pay for what the buyer has chosen so far, and all that they depend on. A step that calls this has them
 * ready for the next one.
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
  // They wait for the order's sum.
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
