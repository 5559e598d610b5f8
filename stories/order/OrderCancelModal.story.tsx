/*
 * Shows the cancel modal for a sample order with three reasons, whose ids are not consecutive.
 */
import {OrderCancelModal} from 'App/components/order/OrderCancelModal';
import type {StoryFile} from '../helpers/story';

export default {title: 'OrderCancelModal'} satisfies StoryFile;

export const Regular = () => (
  <OrderCancelModal
    orderId={9711716}
    reasons={[
      {id: 1, title: 'Больше не нужно'},
      {id: 2, title: 'Нашлось дешевле'},
      {id: 12, title: 'Другое'},
    ]}
  />
);
