import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {useOnScreenFocus} from 'App/helpers/hooks/useOnScreenFocus';
import {paymentInvoiceActions} from 'App/store/order/paymentInvoices';
import {hasFailedFor} from 'App/store/query';

/** The invoices of an order. Whoever comes back to them may have paid meanwhile: they are asked for anew. */
export const useInvoices = (orderId: number, secret?: string) => {
  const dispatch = useAppDispatch();
  const query = useAppSelector(({order}) => order.payments[orderId]);
  const load = () => {
    dispatch(paymentInvoiceActions.paymentsRequest({orderId, secret}));
  };
  useOnScreenFocus(load);
  const isFocused = useIsScreenFocused();
  useOnForeground(() => isFocused && load());
  return {
    invoices: query?.data,
    isLoading: query?.pendingKey !== undefined,
    hasFailed: hasFailedFor(query, String(orderId)),
    load,
  };
};
