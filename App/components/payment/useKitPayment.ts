import {Constants} from 'App/config/Constants';
import {useAppStore} from 'App/helpers/hooks/store';
import {sberPay} from 'App/platform/kits/sberPay';
import {appManifestSelector} from 'App/store/stuff';
import {useEffect, useEffectEvent} from 'react';
import type {OpenedPayment} from './usePayment';

type KitPayment = {opened: OpenedPayment; orderId: number; onServed: () => void};

/** Opens the bank's payment kit. What it says of the payment isn't asked: the server knows. */
export const useKitPayment = ({opened, orderId, onServed}: KitPayment) => {
  const {getState} = useAppStore();
  const finish = useEffectEvent(onServed);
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
      () => finish(),
    ),
  );
  useEffect(() => {
    open();
  }, []);
};
