import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {DeliveryService} from 'App/api/records/delivery';

/**
 * Reports that the user has selected a service for their address. `position` in the list starts at
 * 1.
 */
export const reportAddressDelivery = (
  {group, min_delivery_date, cost}: DeliveryService,
  position?: number,
) =>
  IvuAnalytics.checkoutClickElement(
    'click',
    'delivery_choose',
    'delivery_courier',
    group,
    min_delivery_date,
    position,
    cost,
  );
