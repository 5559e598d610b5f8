import type {DeliveryCategory} from 'App/api/records/delivery';
import {getDeliveryTypeById} from 'App/helpers/delivery/deliveries';
import type {Answer} from 'App/store/answer';
import type {RootState} from 'App/store/rootReducer';
import {createSelector} from 'reselect';
import {getDeliveryTypeId} from './draft';

/** How an order can get to its buyer. */
export type DeliveryState = {
  /** The categories of the city, each with the services of its companies. */
  deliveryTypes: Answer<DeliveryCategory[]>;
};

export const DELIVERY: DeliveryState = {deliveryTypes: {}};

export const deliveryTypesSelector = ({order}: RootState) => order.deliveryTypes.data;
/** The service that the buyer has chosen; null while it isn't offered. */
export const selectDeliveryTypeById = createSelector(
  deliveryTypesSelector,
  getDeliveryTypeId,
  getDeliveryTypeById,
);
