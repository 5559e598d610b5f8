import {isAddressResolved} from 'App/helpers/delivery/addresses';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {getSelectedCityId} from 'App/store/location';
import {
  addressDeliveryActions,
  selectAddressQueryKey,
  selectHasAddressFailed,
} from 'App/store/order/addressDelivery';
import {selectIsDeliveryLoaded} from 'App/store/order/chosenDelivery';
import {deliveryActions} from 'App/store/order/delivery';
import {selectDeliveryTypesRequest} from 'App/store/order/deliveryChoices';
import {orderSelector} from 'App/store/order/draft';
import {extraServiceActions} from 'App/store/order/extraServices';
import {selectAreServicesSettled, selectShipmentServiceRequest} from 'App/store/order/shipments';
import {selectOrderConditionRequest, summaryActions} from 'App/store/order/summary';
import {useOrderQuery} from './useOrderQuery';

/** Keeps what is known of the order's delivery in step with its city and address, its goods and the day. */
export const useDelivery = () => {
  const dispatch = useAppDispatch();
  const hasCity = !!useAppSelector(getSelectedCityId);

  // The warehouses stand first: extra services and prices depend on them.
  useOrderQuery(
    ({order}) => order.conditions,
    selectOrderConditionRequest,
    summaryActions.orderConditionRequest,
    hasCity,
  );
  const types = useOrderQuery(
    ({order}) => order.deliveryTypes,
    selectDeliveryTypesRequest,
    deliveryActions.deliveryTypesRequest,
    hasCity,
  );

  const {userDeliveryAddress: address, jp_purchase_id} = useAppSelector(orderSelector);
  const queryKey = useAppSelector(selectAddressQueryKey);
  const loadAtAddress = () => {
    dispatch(addressDeliveryActions.getLastOrderDeliveryInfoRequest({queryKey, address}));
  };
  useQueryLoader(
    useAppSelector(({order}) => order.addressDelivery),
    queryKey,
    loadAtAddress,
    isAddressResolved(address) && !jp_purchase_id && types.isLoaded,
  );

  const services = useOrderQuery(
    ({order}) => order.shipmentService,
    selectShipmentServiceRequest,
    extraServiceActions.shipmentServiceRequest,
  );

  const hasAddressFailed = useAppSelector(selectHasAddressFailed);
  const areServicesSettled = useAppSelector(selectAreServicesSettled);
  const isKnown = useAppSelector(selectIsDeliveryLoaded);
  const failed = [
    ...(types.hasFailed && !types.isLoaded ? [types.load] : []),
    ...(hasAddressFailed ? [loadAtAddress] : []),
    // The order goes without those that were never there.
    ...(services.hasFailed && !areServicesSettled ? [services.load] : []),
  ];
  const hasFailed = failed.length > 0;
  const load = () => {
    for (const loadAgain of failed) {
      loadAgain();
    }
  };
  // What failed at one return to the app is asked for again at the next.
  useOnForeground(load);
  return {
    /** What is offered, or its price, is that of another question, day or cart. */
    hasFailed,
    isLoading: !isKnown && !hasFailed,
    load,
  };
};
