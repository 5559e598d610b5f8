import type {OrderDeliveryDate} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {getPickUpPoint} from 'App/helpers/delivery/deliveries';
import {combineShipments, getVariant, planDelivery} from 'App/helpers/delivery/deliveryPlan';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {selectDeliveryTypeById, shipmentsSelector} from 'App/store/order/deliveryChoices';
import {selectShipmentServiceRequest} from 'App/store/order/deliveryCosts';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {extraServiceActions} from 'App/store/order/extraServices';
import {omitBy} from 'es-toolkit/object/omitBy';
import {pick} from 'es-toolkit/object/pick';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {useEffect, useEffectEvent} from 'react';

const {unified, separated} = Constants.packageType;

/** The shipments of the chosen delivery, and what the buyer wants of each. The draft always holds what can be had. */
export const useShipments = () => {
  const dispatch = useAppDispatch();
  const order = useAppSelector(orderSelector);
  const service = useAppSelector(selectDeliveryTypeById);
  const offer = {
    variants: shipmentsSelector(service?.shipment_types),
    byDefault: service?.default_shipment_type_id,
    point: getPickUpPoint(service, order.pickup_point_id),
  };
  const wishes = order.delivery_dates;
  const variant = getVariant(offer, wishes);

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
  const whole = {...offer, services: areServicesKnown ? answer.data?.services : undefined};

  const plan = {
    ...planDelivery(whole, wishes),
    approximate_date_text: service?.approximate_date_text,
    canDeliveryReadyItems: service?.can_delivery_ready_items,
  };
  const isPlanned =
    !service ||
    isEqual(
      pick(order, Object.keys(plan) as (keyof typeof plan)[]),
      omitBy(plan, value => value == null),
    );
  const follow = useEffectEvent(() => dispatch(orderDraftActions.updateOrderData(plan)));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the services may come before the plan without them is written
  useEffect(() => {
    if (!isPlanned) {
      follow();
    }
  }, [isPlanned, answer.answered]);

  const change = (changed: OrderDeliveryDate[]) => {
    dispatch(orderDraftActions.updateOrderData(planDelivery(whole, changed)));
  };
  return {
    service,
    offer: whole,
    variant,
    dates: plan.delivery_dates ?? [],
    change,
    /** In one piece, or split. */
    changeVariant: (next: number) => change(combineShipments(offer.variants[next] ?? [], wishes)),
    loadServices,
    haveServicesFailed: !areServicesKnown && !!answer.hasFailed,
    isLoading: !!service && !(isPlanned && (areServicesKnown || !!answer.hasFailed)),
  };
};

export type Shipments = ReturnType<typeof useShipments>;
