import type {DeliveryService} from 'App/api/records/delivery';
import type {OrderDeliveryDate} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {getPickUpPoint} from 'App/helpers/delivery/deliveries';
import {
  combineShipments,
  type DeliveryOffer,
  getVariant,
  planDelivery,
} from 'App/helpers/delivery/deliveryPlan';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {selectDeliveryTypeById, shipmentsSelector} from 'App/store/order/deliveryChoices';
import {selectShipmentServiceRequest} from 'App/store/order/deliveryCosts';
import {getDeliveryTypeId, orderDraftActions, orderSelector} from 'App/store/order/draft';
import {extraServiceActions} from 'App/store/order/extraServices';
import {omit} from 'es-toolkit/object/omit';
import {omitBy} from 'es-toolkit/object/omitBy';
import {pick} from 'es-toolkit/object/pick';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {useEffect, useEffectEvent} from 'react';

const {unified, separated} = Constants.packageType;

const WITHOUT_CALL = 0;

/** Each service has times of its own to call before it comes; a call that isn't wanted stays off. */
const keepCall = (service: DeliveryService | null, chosen?: number) => {
  const {items, default_id} = service?.notify_before ?? {};
  if (!items?.length) {
    return undefined;
  }
  return chosen === WITHOUT_CALL || items.some(({id}) => id === chosen) ? chosen : default_id;
};

/** The shipments of the chosen delivery, and what the buyer wants of each. The draft always holds what can be had. */
export const useShipments = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const order = useAppSelector(orderSelector);
  const service = useAppSelector(selectDeliveryTypeById);
  const offer = {
    variants: shipmentsSelector(service?.shipment_types),
    byDefault: service?.default_shipment_type_id,
    point: getPickUpPoint(service, order.pickup_point_id),
  };
  const variant = getVariant(offer, order.delivery_dates);

  const request = useAppSelector(state =>
    selectShipmentServiceRequest(state, variant ? separated : unified),
  );
  const answer = useAppSelector(({order: {shipmentService}}) => shipmentService);
  const loadServices = () => {
    if (request) {
      dispatch(extraServiceActions.shipmentServiceRequest(request));
    }
  };
  useInStep(answer, request?.question ?? '', loadServices, !!request);
  const areServicesKnown = answer.answered === request?.question;
  const haveServicesFailed = !areServicesKnown && !!answer.hasFailed;
  // Without a price nothing is ordered: it goes without them until they are there.
  const wishes = haveServicesFailed
    ? order.delivery_dates?.map(date => omit(date, ['extra_services']))
    : order.delivery_dates;
  const whole = {...offer, services: areServicesKnown ? answer.data?.services : undefined};

  const plan = {
    ...planDelivery(whole, wishes),
    ...(haveServicesFailed && {replaceDeliveryName: undefined}),
    approximate_date_text: service?.approximate_date_text,
    canDeliveryReadyItems: service?.can_delivery_ready_items,
    notify_before: keepCall(service, order.notify_before),
  };
  const isPlanned =
    !service ||
    isEqual(
      pick(order, Object.keys(plan) as (keyof typeof plan)[]),
      omitBy(plan, value => value == null),
    );
  const follow = useEffectEvent(() => {
    // The choice may have been taken back just now.
    if (service?.id === getDeliveryTypeId(getState())) {
      dispatch(orderDraftActions.updateOrderData(plan));
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the services may come before the plan without them is written
  useEffect(() => {
    if (!isPlanned) {
      follow();
    }
  }, [isPlanned, answer.answered]);

  const change = (changed: OrderDeliveryDate[], known: DeliveryOffer = whole) => {
    dispatch(orderDraftActions.updateOrderData(planDelivery(known, changed)));
  };
  return {
    service,
    offer: whole,
    variant,
    dates: plan.delivery_dates ?? [],
    change,
    /** In one piece, or split: what can be added to these shipments isn't known yet. */
    changeVariant: (next: number) =>
      change(combineShipments(offer.variants[next] ?? [], wishes), offer),
    loadServices,
    haveServicesFailed,
    isLoading: !!service && !(isPlanned && (areServicesKnown || haveServicesFailed)),
  };
};

export type Shipments = ReturnType<typeof useShipments>;
