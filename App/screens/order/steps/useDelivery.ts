import {isFound} from 'App/helpers/delivery/addresses';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {useOnReturn} from 'App/helpers/hooks/useOnReturn';
import {getSelectedCityId} from 'App/store/location';
import {
  addressDeliveryActions,
  selectAddressQuestion,
  selectHasAddressFailed,
} from 'App/store/order/addressDelivery';
import {selectIsDeliveryKnown} from 'App/store/order/chosenDelivery';
import {deliveryActions} from 'App/store/order/delivery';
import {selectDeliveryTypesRequest} from 'App/store/order/deliveryChoices';
import {orderSelector} from 'App/store/order/draft';
import {extraServiceActions} from 'App/store/order/extraServices';
import {selectAreServicesKnown, selectShipmentServiceRequest} from 'App/store/order/shipments';
import {selectOrderConditionRequest, summaryActions} from 'App/store/order/summary';
import {useOrderAnswer} from './useOrderAnswer';

/** Keeps what is known of the order's delivery in step with its city and address, its goods and the day. */
export const useDelivery = () => {
  const dispatch = useAppDispatch();
  const hasCity = !!useAppSelector(getSelectedCityId);

  // The warehouses stand first: extra services and prices depend on them.
  useOrderAnswer(
    ({order}) => order.conditions,
    selectOrderConditionRequest,
    summaryActions.orderConditionRequest,
    hasCity,
  );
  const types = useOrderAnswer(
    ({order}) => order.deliveryTypes,
    selectDeliveryTypesRequest,
    deliveryActions.deliveryTypesRequest,
    hasCity,
  );

  const {userDeliveryAddress: address, jp_purchase_id} = useAppSelector(orderSelector);
  const question = useAppSelector(selectAddressQuestion);
  const loadAtAddress = () => {
    dispatch(addressDeliveryActions.getLastOrderDeliveryInfoRequest({question, address}));
  };
  useInStep(
    useAppSelector(({order}) => order.addressDelivery),
    question,
    loadAtAddress,
    isFound(address) && !jp_purchase_id && types.isAnswered,
  );

  const services = useOrderAnswer(
    ({order}) => order.shipmentService,
    selectShipmentServiceRequest,
    extraServiceActions.shipmentServiceRequest,
  );

  const hasAddressFailed = useAppSelector(selectHasAddressFailed);
  const areServicesKnown = useAppSelector(selectAreServicesKnown);
  const isKnown = useAppSelector(selectIsDeliveryKnown);
  const failed = [
    ...(types.hasFailed && !types.isAnswered ? [types.load] : []),
    ...(hasAddressFailed ? [loadAtAddress] : []),
    // The order goes without those that were never there.
    ...(services.hasFailed && !areServicesKnown ? [services.load] : []),
  ];
  const hasFailed = failed.length > 0;
  const load = () => {
    for (const loadAgain of failed) {
      loadAgain();
    }
  };
  // What failed at one return to the app is asked for again at the next.
  useOnReturn(load);
  return {
    /** What is offered, or its price, is that of another question, day or cart. */
    hasFailed,
    isLoading: !isKnown && !hasFailed,
    load,
  };
};
