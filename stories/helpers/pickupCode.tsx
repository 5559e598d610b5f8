import {PickupCodePanel} from 'App/components/order/PickupCode';

/** What screens without the shop still show to a buyer whose order waits for him. */
export const pickupCode = <PickupCodePanel />;
