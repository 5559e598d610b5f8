import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {useOnReturn} from 'App/helpers/hooks/useOnReturn';
import {useOnShown} from 'App/helpers/hooks/useOnShown';
import {hasFailedFor} from 'App/store/answer';
import {paymentInvoiceActions} from 'App/store/order/paymentInvoices';

/** The invoices of an order. Whoever comes back to them may have paid meanwhile: they are asked for anew. */
export const useInvoices = (orderId: number, secret?: string) => {
  const dispatch = useAppDispatch();
  const answer = useAppSelector(({order}) => order.payments[orderId]);
  const load = () => {
    dispatch(paymentInvoiceActions.paymentsRequest({orderId, secret}));
  };
  useOnShown(load);
  const isInSight = useIsScreenInSight();
  useOnReturn(() => isInSight && load());
  return {
    invoices: answer?.data,
    isLoading: answer?.asked !== undefined,
    hasFailed: hasFailedFor(answer, String(orderId)),
    load,
  };
};
