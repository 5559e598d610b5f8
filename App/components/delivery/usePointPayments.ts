import {getPaymentsText, getShipmentCompanies} from 'App/helpers/delivery/deliveries';
import type {PickupPointEntry} from 'App/helpers/delivery/pickupPoints';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {selectDeliveryPaymentsRequest} from 'App/store/order/paymentChoices';
import {paymentTypeActions} from 'App/store/order/paymentTypes';
import {hasFailedFor} from 'App/store/query';

/**
 * How the order could be paid if it went to this point. Its company names fewer ways: they only stand in for an answer that
 * failed.
 */
export const usePointPayments = (point?: PickupPointEntry) => {
  const dispatch = useAppDispatch();
  const request = useAppSelector(selectDeliveryPaymentsRequest);
  const result = useAppSelector(({order}) => order.paymentTypes);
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
  // The order's own question begins otherwise: this is no answer to it.
  const queryKey = `point/${request?.queryKey}/${JSON.stringify(query)}`;
  const ask = () => {
    dispatch(paymentTypeActions.deliveryPaymentsRequest({queryKey, query}));
  };
  useQueryLoader(result, queryKey, ask, !!request && pickupPointId !== undefined);
  if (result.loadedKey === queryKey) {
    return getPaymentsText(result.data?.types);
  }
  return hasFailedFor(result, queryKey) ? getPaymentsText(point?.paymentTypes) : '';
};
