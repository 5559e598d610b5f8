/*
 * Shows the pickup QR code for one order, centred on the screen.
 */
import {OrderQRCode} from 'App/components/blocks/order/OrderQRCode';
import {CenterView} from '../helpers/CenterView';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'OrderQRCode'} satisfies StoryFile;

/**
 * The order id passed as a prop is the one listed in the store, next to the pin code; change both
 * together.
 */
export const Regular = () => (
  <MockStore state={{pickupCode: {orders: [{id: 5}], pinCode: '1234'}}}>
    <CenterView>
      <OrderQRCode orderID={5} />
    </CenterView>
  </MockStore>
);
export const Dark = Regular;
