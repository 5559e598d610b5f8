import {Constants} from 'App/config/Constants';
import {useAppStore} from 'App/helpers/hooks/store';
import type {OpenedPayment} from 'App/helpers/order/paymentPage';
import {sberPay} from 'App/platform/kits/sberPay';
import {appManifestSelector} from 'App/store/stuff';
import {useEffect, useEffectEvent} from 'react';
import type {PaymentEvent} from './paymentSteps';

type KitPayment = {
  opened: OpenedPayment;
  orderId: number;
  onEvent: (event: PaymentEvent) => void;
};

/**
 * Opens the bank's payment SDK. Its result only matters for guests, because the app checks all
 * other payments on the server.
 */
export const useSdkPayment = ({opened, orderId, onEvent}: KitPayment) => {
  const {getState} = useAppStore();
  const finish = useEffectEvent(onEvent);
  const open = useEffectEvent(() =>
    sberPay.payWithMethod(
      'PaymentMethodWithBankInvoiceId',
      {
        apiKey: appManifestSelector(getState())?.spString || Constants.spString,
        bankInvoiceId: opened.gateway.data?.sdkBankInvoiceId ?? '',
        orderNumber: String(orderId),
        merchantLogin: Constants.spMerchant,
        redirectUri: Constants.spUri,
        bindingId: '',
        appPackage: Constants.packageName,
        phoneNumber: '',
      },
      (_error, status) => finish(status === 'success' ? 'ended' : 'interrupted'),
    ),
  );
  useEffect(() => {
    open();
  }, []);
};
