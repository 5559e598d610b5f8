import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {selectDeliveryPaymentsRequest, selectPaymentOffer} from 'App/store/order/paymentChoices';
import {paymentTypeActions} from 'App/store/order/paymentTypes';
import {useOrderInfo} from './useOrderInfo';

/** The ways to pay for what the buyer has chosen so far. A step that calls this has them ready for the next one. */
export const usePaymentTypes = () => {
  const dispatch = useAppDispatch();
  const summary = useOrderInfo();
  const request = useAppSelector(selectDeliveryPaymentsRequest);
  const offer = useAppSelector(selectPaymentOffer);
  const {hasFailed, ...answer} = useAppSelector(({order}) => order.paymentTypes);
  const load = () => {
    if (request) {
      dispatch(paymentTypeActions.deliveryPaymentsRequest(request));
    } else {
      summary.load();
    }
  };
  useInStep(answer, request?.question ?? '', load, !!request);
  return {offer, hasFailed: request ? !!hasFailed : summary.hasFailed, load};
};
