import {isAddressResolved} from 'App/helpers/delivery/addresses';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {useQuery} from 'App/helpers/hooks/useQuery';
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

/**
 * Loads the order's delivery data, and reloads it when the city, the address, the items or the day
 * changes.
 */
export const useDelivery = () => {
  const dispatch = useAppDispatch();
  const hasCity = !!useAppSelector(getSelectedCityId);

  // Load the warehouses first: extra services and prices depend on them.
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
  useQuery(
    useAppSelector(({order}) => order.addressDelivery),
    queryKey,
    loadAtAddress,
    isAddressResolved(address) && !jp_purchase_id && types.isCurrent,
  );

  const services = useOrderQuery(
    ({order}) => order.shipmentService,
    selectShipmentServiceRequest,
    extraServiceActions.shipmentServiceRequest,
  );

  const hasAddressFailed = useAppSelector(selectHasAddressFailed);
  const areServicesSettled = useAppSelector(selectAreServicesSettled);
  const isLoaded = useAppSelector(selectIsDeliveryLoaded);
  const failed = [
    ...(types.hasFailed && !types.isCurrent ? [types.load] : []),
    ...(hasAddressFailed ? [loadAtAddress] : []),
    // Don't count extra services that have never loaded as a failure, because the user can order
    // without them.
    ...(services.hasFailed && !areServicesSettled ? [services.load] : []),
  ];
  const hasFailed = failed.length > 0;
  const load = () => {
    for (const loadAgain of failed) {
      loadAgain();
    }
  };
  // Repeat failed requests each time the user returns to the app.
  useOnForeground(load);
  return {
    /**
     * Whether delivery data couldn't be loaded. Data in the store may then be for another address,
     * day or cart.
     */
    hasFailed,
    /** Whether delivery data is still to arrive. Also true before its requests have started. */
    isPending: !isLoaded && !hasFailed,
    load,
  };
};
