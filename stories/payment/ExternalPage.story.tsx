/*
 * Walks through paying an order on an external page against the fixture API. A press moves the
 * step from unpaid to paying and requests the payment; when the page finishes or the user returns,
 * a status check ends in paid or goes back to unpaid.
 */
import type {GatewayData} from 'App/api/records/payment';
import {ExternalPage} from 'App/components/externalPage/ExternalPage';
import {Button} from 'App/components/ui/buttons/Button';
import {FixtureApi} from 'App/fixtures/FixtureApi';
import {memory} from 'App/fixtures/shop/memory';
import {openExternalTab} from 'App/platform/externalTab';
import {useState} from 'react';
import {StoryText} from '../helpers/StoryText';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'ExternalPage', args: storyStyles.flex} satisfies StoryFile;

export const Bank = () => {
  const [step, setStep] = useState<'unpaid' | 'paying' | 'paid'>('unpaid');
  // page stays undefined if the payment request fails, while the id is kept for the status check.
  const [payment, setPayment] = useState<{id: number; page?: GatewayData}>();

  const pay = async () => {
    // Open the bank's tab during the press, because browsers would block it later.
    openExternalTab();
    // Set before the requests are awaited, so the external page appears at once and gets its
    // address later, through setPayment.
    setStep('paying');
    const order = memory.orders.find(({status}) => status === 'unpaid');
    const payments = await FixtureApi.getPayments(order?.id ?? 0);
    // Falls back to 0 when the request fails or the list is empty; the next call then runs with 0.
    const id = (payments.ok && payments.data?.items?.[0]?.id) || 0;
    const response = await FixtureApi.orderPayment(id);
    setPayment({id, page: response.ok ? response.data : undefined});
  };
  // Reaching the done address and returning by hand both lead here, and only a status of done
  // counts as paid.
  const checkPayment = async () => {
    const response = await FixtureApi.getQrPaymentStatus(payment?.id ?? 0);
    setStep(response.ok && response.data?.status === 'done' ? 'paid' : 'unpaid');
  };

  if (step === 'paying') {
    // Fields are passed only for the POST method. An address containing /order/done/ makes decide
    // answer done, and other addresses keep the page open.
    return (
      <ExternalPage
        address={payment?.page?.url}
        fields={payment?.page?.method === 'POST' ? payment.page.data : undefined}
        name="Оплата"
        decide={address => (address.includes('/order/done/') ? 'done' : 'stay')}
        onDone={checkPayment}
        onReturn={checkPayment}
        onCancel={() => setStep('unpaid')}
      />
    );
  }
  return step === 'paid' ? (
    <StoryText text="Заказ оплачен" />
  ) : (
    <Button title="Оплатить заказ" onPress={pay} />
  );
};
