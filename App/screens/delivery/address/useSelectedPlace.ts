import {Constants} from 'App/config/Constants';
import {isAddressResolved, toDeliveryAddress, toSuggestion} from 'App/helpers/delivery/addresses';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {daDataActions, type FoundPlace, type PlaceInput, selectPlaceQuery} from 'App/store/daData';
import {selectedCity} from 'App/store/location';
import {addressDeliveryActions, selectNewAddressDelivery} from 'App/store/order/addressDelivery';
import {selectDeliveryByType} from 'App/store/order/deliveryChoices';
import {orderSelector} from 'App/store/order/draft';
import {toQueryKey} from 'App/store/pagedList';
import {readQuery} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {useEffect, useEffectEvent} from 'react';
import {getAddressError, validatePlace} from './validatePlace';

const {deliveryCategories, deliveryTypes} = Constants;
const MANAGER = `_${deliveryTypes.manager}`;

/** Whether the address is precise enough to look for delivery services. */
const isComplete = (place: FoundPlace) => {
  const isFound = !!place.suggestion && !getAddressError(place);
  return isFound || !!place.unknown;
};

/**
 * Returns the delivery that a manager arranges where couriers can't deliver. Undefined if the city
 * has none.
 */
const useManagerDelivery = () => {
  const addressDelivery = useAppSelector(selectNewAddressDelivery).data;
  const courierCategory = useAppSelector(state =>
    selectDeliveryByType(state, deliveryCategories.courier),
  );
  const cityServices = Object.values(courierCategory?.items ?? {});
  return (
    addressDelivery?.services[MANAGER] ?? cityServices.find(({id}) => id === deliveryTypes.manager)
  );
};

/**
 * Loads the delivery services for a place, as soon as its address is complete. Reloads them when
 * the day or the cart changes, because the store marks them as stale then.
 */
export const usePlaceDelivery = (place: FoundPlace | undefined) => {
  const dispatch = useAppDispatch();
  const {suggestion, unknown} = place ?? {};
  const address = suggestion ? toDeliveryAddress(suggestion) : {address: unknown};
  const queryKey = toQueryKey(address);
  const load = () => {
    dispatch(addressDeliveryActions.addressDeliveryRequest({queryKey, address}));
  };
  const canLoad = !!place && isComplete(place);
  const {data, isCurrent, hasFailed} = useQuery(
    useAppSelector(selectNewAddressDelivery),
    queryKey,
    load,
    canLoad,
  );
  useOnForeground(() => {
    if (hasFailed) {
      load();
    }
  });
  const manager = useManagerDelivery();
  return {
    data: isCurrent ? data : undefined,
    manager,
    hasFailed,
    /** Whether the services haven't arrived yet. Also true before the request has started. */
    isPending: canLoad && !isCurrent && !hasFailed,
    load,
  };
};

/** Returns the address that the order already has, in a form that can be looked up. */
const getOrderPlace = (state: RootState): PlaceInput | undefined => {
  const {userDeliveryAddress: address, addressManager, dadata_info} = orderSelector(state);
  if (!address) {
    return addressManager ? {unknown: addressManager} : undefined;
  }
  if (isAddressResolved(address)) {
    return {suggestion: toSuggestion(address, dadata_info)};
  }
  // An address that was typed for an organiser may be any text, so search for it.
  const city = selectedCity(state);
  const {unrestricted_value: text = ''} = toSuggestion({...address, settlement: city}, {});
  return {text, kladrId: city.kladr_id};
};

/**
 * Returns the place that the user is considering for the delivery, at first the order's current
 * address.
 */
export const useSelectedPlace = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const query = useAppSelector(selectPlaceQuery);
  const {input} = query;
  const {data, isLoading: isLooking, hasFailed} = readQuery(query, JSON.stringify(input));
  const lookUpPlace = (newInput: PlaceInput) => {
    dispatch(daDataActions.addressRequest(newInput));
  };

  const lookUpOrderAddress = useEffectEvent(() => {
    const orderPlace = getOrderPlace(getState());
    if (orderPlace) {
      lookUpPlace(orderPlace);
    }
  });
  useEffect(() => {
    lookUpOrderAddress();
    return () => {
      dispatch(daDataActions.clearAddress());
      dispatch(addressDeliveryActions.clearNewDeliveryTypes());
    };
  }, [dispatch]);

  // Don't show the previous place while a new one is being looked up, or after that has failed.
  const place = isLooking || hasFailed ? undefined : data;
  const delivery = usePlaceDelivery(place);
  return {
    place,
    input,
    lookUpPlace,
    text: place?.unknown ?? place?.suggestion?.unrestricted_value ?? '',
    verdict: place ? validatePlace(place, delivery.data, !!delivery.manager) : {},
    manager: delivery.manager,
    isLooking,
    isLoading: isLooking || delivery.isPending,
    hasFailed: hasFailed || delivery.hasFailed,
    retry: () => (hasFailed && input ? lookUpPlace(input) : delivery.load()),
  };
};
