import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {useOnScreenFocus} from 'App/helpers/hooks/useOnScreenFocus';
import {paymentInvoiceActions} from 'App/store/order/paymentInvoices';
import {readQuery} from 'App/store/query';

/**
 * Loads the invoices of an order. Reloads them when the user returns, because they may have paid in
 * the meantime.
 */
export const useInvoices = (orderId: number, secret?: string) => {
  const dispatch = useAppDispatch();
  const query = useAppSelector(({order}) => order.payments[orderId]);
  const {data: invoices, isLoading, hasFailed} = readQuery(query, String(orderId));
  const load = () => {
    dispatch(paymentInvoiceActions.paymentsRequest({orderId, secret}));
  };
  useOnScreenFocus(load);
  const isFocused = useIsScreenFocused();
  useOnForeground(() => isFocused && load());
  return {invoices, isLoading, hasFailed, load};
};
