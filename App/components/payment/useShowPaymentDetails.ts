import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import type {PaymentType} from 'App/api/records/payment';
import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {useInfoPageSheet} from './useInfoPageSheet';

/** Returns a function that explains the payment method. Undefined if there are no details. */
export const useShowPaymentDetails = ({
  id,
  notice_link,
  sberbank,
  additional_info,
}: PaymentType): (() => void) | undefined => {
  const dispatch = useAppDispatch();
  const showPage = useInfoPageSheet();
  const creditLink = id === Constants.paymentTypes.sberCredit ? notice_link?.link?.url : undefined;
  if (creditLink) {
    return () => {
      dispatch(stuffActions.openUrl(creditLink));
      const element = `block-payment-type-${id}-details`;
      IvuAnalytics.checkoutClickElement('click', element, 'payment_type');
    };
  }
  const bankLink = sberbank?.link;
  if (bankLink) {
    return () => {
      dispatch(stuffActions.openUrl(bankLink));
    };
  }
  const pageId = additional_info?.notice_page_id;
  if (pageId) {
    const reportShown = () => logEvent('custom', {external: {eventName: 'disabled_payment'}});
    return () => showPage(pageId, reportShown);
  }
  return undefined;
};
