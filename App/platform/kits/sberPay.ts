import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {nativeCalls} from './nativeCalls';

type SberPayKit = {
  setupSDK: (
    params: typeof Constants.sPaySetupParams,
    environment: 'EnvironmentProd',
    done: (error?: string | null) => void,
  ) => void;
  isReadyForSPay: (done: (isReady: boolean) => void) => void;
  payWithMethod: (
    method: 'PaymentMethodWithBankInvoiceId',
    params: Record<string, string>,
    done: (error?: string | null, status?: string) => void,
  ) => void;
  logout: () => void;
};

/** The bank's payment SDK. It has a sign-in of its own. */
export const sberPay = nativeCalls<SberPayKit>('SberPay');

/**
 * Starts the payment SDK. Until it is ready, or if the build lacks it, users pay on the bank's web
 * page.
 */
export const initializeSber = (): void =>
  sberPay.setupSDK(Constants.sPaySetupParams, 'EnvironmentProd', error => {
    if (!error) {
      sberPay.isReadyForSPay(isReady => {
        AppConfig._isReadyForSPay = isReady;
      });
    }
  });
