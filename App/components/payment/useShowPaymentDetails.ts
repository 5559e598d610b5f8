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
  const link = creditLink || sberbank?.link;
  const pageId = additional_info?.notice_page_id;
  if (link) {
    return () => {
      dispatch(stuffActions.openUrl(link));
      if (creditLink) {
        const element = `block-payment-type-${id}-details`;
        IvuAnalytics.checkoutClickElement('click', element, 'payment_type');
      }
    };
  }
  return pageId
    ? () => showPage(pageId, () => logEvent('custom', {external: {eventName: 'disabled_payment'}}))
    : undefined;
};
