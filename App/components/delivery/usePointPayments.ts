import {getPaymentsText, getShipmentCompanies} from 'App/helpers/delivery/deliveries';
import type {PickupPointEntry} from 'App/helpers/delivery/pickupPoints';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {selectDeliveryPaymentsRequest} from 'App/store/order/paymentChoices';
import {paymentTypeActions} from 'App/store/order/paymentTypes';
import {toQueryKey} from 'App/store/pagedList';

/**
 * Returns the names of the payment methods for an order to this pickup point. If the request fails,
 * falls back to the point's own `paymentTypes`, which are incomplete.
 */
export const usePointPayments = (point?: PickupPointEntry) => {
  const dispatch = useAppDispatch();
  const request = useAppSelector(selectDeliveryPaymentsRequest);
  const {pickup_point_id: pickupPointId, code: company, type, cost, shipment_types} = point ?? {};
  const query = {
    ...request?.query,
    pickupPointId,
    company,
    type,
    costIsUnknown: cost == null ? 1 : 0,
    companies: getShipmentCompanies(shipment_types),
    tariffIds: point?.tariff_ids?.unified,
  };
  // Include the point in the key, because the store uses the same field for the payment methods of
  // the order itself.
  const queryKey = toQueryKey({order: request?.queryKey, point: query});
  const {data, isCurrent, hasFailed} = useQuery(
    useAppSelector(({order}) => order.paymentTypes),
    queryKey,
    () => dispatch(paymentTypeActions.deliveryPaymentsRequest({queryKey, query})),
    !!request && pickupPointId !== undefined,
  );
  if (isCurrent) {
    return getPaymentsText(data?.types);
  }
  return hasFailed ? getPaymentsText(point?.paymentTypes) : '';
};
