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
 * Loads the delivery services for the chosen address, once the delivery methods are loaded. Orders
 * through an organiser don't need them.
 */
const useAddressDelivery = (areTypesLoaded: boolean) => {
  const dispatch = useAppDispatch();
  const {userDeliveryAddress: address, jp_purchase_id} = useAppSelector(orderSelector);
  const queryKey = useAppSelector(selectAddressQueryKey);
  const hasFailed = useAppSelector(selectHasAddressFailed);
  const load = () => {
    dispatch(addressDeliveryActions.getLastOrderDeliveryInfoRequest({queryKey, address}));
  };
  useQuery(
    useAppSelector(({order}) => order.addressDelivery),
    queryKey,
    load,
    isAddressResolved(address) && !jp_purchase_id && areTypesLoaded,
  );
  return {hasFailed, load};
};

/**
 * Loads the order's delivery data, and reloads it when the city, the address, the items or the day
 * changes.
 */
export const useDelivery = () => {
  const hasCity = !!useAppSelector(getSelectedCityId);

  // Start this request first. Its response contains the warehouses of the items, and the sagas that
  // load extra services and prices wait for them.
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

  const addressDelivery = useAddressDelivery(types.isCurrent);
  const services = useOrderQuery(
    ({order}) => order.shipmentService,
    selectShipmentServiceRequest,
    extraServiceActions.shipmentServiceRequest,
  );

  const areServicesSettled = useAppSelector(selectAreServicesSettled);
  const isLoaded = useAppSelector(selectIsDeliveryLoaded);
  const haveTypesFailed = types.hasFailed && !types.isCurrent;
  // Don't count extra services that have never loaded as a failure, because the user can order
  // without them.
  const haveServicesFailed = services.hasFailed && !areServicesSettled;
  const hasFailed = haveTypesFailed || addressDelivery.hasFailed || haveServicesFailed;
  /** Repeats the requests that have failed. */
  const load = () => {
    if (haveTypesFailed) {
      types.load();
    }
    if (addressDelivery.hasFailed) {
      addressDelivery.load();
    }
    if (haveServicesFailed) {
      services.load();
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
