/*
 * Shows the payment modal for a new order, with its page text in the store and without it. The
 * modal gets no text through its props, so the first story wraps it in a mock store that holds the
 * page.
 */
import {Constants} from 'App/config/Constants';
import {OrderPaymentModal} from 'App/screens/order/steps/details/OrderPaymentModal';
import {action} from '../helpers/action';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'OrderPaymentModal'} satisfies StoryFile;

const {waitingPayment} = Constants.pageId;
/**
 * The record's id and its key in the store come from the same constant and must stay equal.
 */
const page = {
  id: waitingPayment,
  title: 'Заказ создан и ждёт оплаты',
  text: '<p>Оплатите его, и мы приступим к сборке, иначе он отменится через 6 часов</p>',
};

export const Regular = () => (
  <MockStore state={{stuff: {infoPages: {[waitingPayment]: page}}}}>
    <OrderPaymentModal orderId={11851062} onNavigateToOrder={action('navigate to order')} />
  </MockStore>
);
export const Dark = Regular;
/** The server's text is still loading, or has failed to load. */
export const WithoutPage = () => (
  <OrderPaymentModal orderId={11851062} onNavigateToOrder={action('navigate to order')} />
);
