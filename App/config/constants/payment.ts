import {deviceConfig} from 'App/config/deviceConfig';
import {settings} from 'App/config/settings';
import {expo as app} from '../../../app.json';

export const payment = {
  /**
   * Ids of the payment methods. Don't rename the keys: `getOrderButtonTypeByPaymentId` derives the
   * server's button types from them.
   */
  paymentTypes: {
    accounting: 0,
    card: 1,
    cash: 2,
    cardUponReceipt: 3,
    manager: 4,
    credit: 5,
    dolyami: 6,
    podeli: 7,
    instantCard: 8,
    cashTC: 10,
    default: null,
    sberBusinessCredit: 12,
    sberInstallment: 13,
    sberCredit: 14,
    sbp: 15,
    yandexSplit: 16,
    yandexPay: 18,
    sberSplit: 23,
    plait: 24,
    sberPay: 25,
    tPay: 26,
    yandexSplitPostPayment: 27,
  },
  /**
   * Each organisation has its own saved cards. The app loads those of this organisation until the
   * user has chosen a delivery service or a pickup point.
   */
  organizationPaymentId: 38,
  sPaySetupParams: {
    bnplPlan: false,
    bnpl: false,
    resultViewNeeded: false,
    helpers: false,
    needLogs: false,
    sbp: false,
    spasiboBonuses: false,
    creditCard: false,
    debitCard: false,
    enableOutsideTouchCancelling: false,
  },
  spString: settings.sberPayApiKey,
  spMerchant: settings.sberPayMerchant,
  spUri: `${app.scheme}://spay`,
  packageName: deviceConfig.isIOS ? app.ios.bundleIdentifier : app.android.package,
  /** URL schemes of the bank's apps. The user has one of these apps if a scheme can be opened. */
  arrayOfSberLinks: app.ios.infoPlist.LSApplicationQueriesSchemes.map(
    scheme => `${scheme}://`,
  ) as readonly string[],
  sberBusinessCreditUrl: settings.sberBusinessCreditUrl,
  currencyRUB: {
    id: 1,
    rate: '1',
    name: 'RUB',
    grapheme: '₽',
    description: 'Российский рубль',
  },
} as const;
