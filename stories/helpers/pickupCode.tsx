import {PickupCodePanel} from 'App/components/order/PickupCode';

/**
 * Pickup code. Error pages and the update screen also show it, so that users can still collect
 * their orders.
 */
export const pickupCode = <PickupCodePanel />;
