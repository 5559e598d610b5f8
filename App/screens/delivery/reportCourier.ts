import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {DeliveryService} from 'App/api/records/delivery';

/** The buyer has chosen who comes to his address; `position` counts from 1 in the list. */
export const reportCourier = (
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
