/*
 * Ready-made element of the pickup code panel, without props.
 */
import {PickupCodePanel} from 'App/components/order/PickupCode';

export const pickupCode = <PickupCodePanel />;
