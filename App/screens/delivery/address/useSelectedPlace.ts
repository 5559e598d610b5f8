import {Constants} from 'App/config/Constants';
import {isAddressResolved, toDeliveryAddress, toSuggestion} from 'App/helpers/delivery/addresses';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {daDataActions, type FoundPlace, type PlaceInput, selectPlaceQuery} from 'App/store/daData';
import {selectedCity} from 'App/store/location';
import {addressDeliveryActions, selectNewAddressDelivery} from 'App/store/order/addressDelivery';
import {selectDeliveryByType} from 'App/store/order/deliveryChoices';
import {orderSelector} from 'App/store/order/draft';
import {hasFailedFor} from 'App/store/query';
import {useEffect, useEffectEvent} from 'react';
import {getAddressError, validatePlace} from './validatePlace';

const {deliveryCategories, deliveryTypes} = Constants;
const MANAGER = `_${deliveryTypes.manager}`;

/** What comes to the place; asked for as soon as an order could go there, and anew with another day or cart. */
export const usePlaceDelivery = (place: FoundPlace | undefined) => {
  const dispatch = useAppDispatch();
  const delivery = useAppSelector(selectNewAddressDelivery);
  const {suggestion, unknown} = place ?? {};
  const address = suggestion ? toDeliveryAddress(suggestion) : {address: unknown};
  const queryKey = JSON.stringify(address);
  const load = () => {
    dispatch(addressDeliveryActions.addressDeliveryRequest({queryKey, address}));
  };
  const isWhole = !!place && (!!unknown || (!!suggestion && !getAddressError(place)));
  useQueryLoader(delivery, queryKey, load, isWhole);
  const hasFailed = isWhole && hasFailedFor(delivery, queryKey);
  useOnForeground(() => {
    if (hasFailed) {
      load();
    }
  });
  // A manager arranges what couriers can't, wherever the city has one.
  const offered = useAppSelector(state => selectDeliveryByType(state, deliveryCategories.courier));
  const manager =
    delivery.data?.services[MANAGER] ??
    Object.values(offered?.items ?? {}).find(({id}) => id === deliveryTypes.manager);
  const isAnswered = isWhole && delivery.loadedKey === queryKey;
  return {
    data: isAnswered ? delivery.data : undefined,
    manager,
    hasFailed,
    isLoading: isWhole && !isAnswered && !hasFailed,
    load,
  };
};

/** The place that the buyer tries out for his order. At first it is the one that the order goes to. */
export const useSelectedPlace = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const tried = useAppSelector(selectPlaceQuery);
  const {data, pendingKey, input} = tried;
  const hasFailed = hasFailedFor(tried, JSON.stringify(input));
  const look = (wanted: PlaceInput) => {
    dispatch(daDataActions.addressRequest(wanted));
  };

  const begin = useEffectEvent(() => {
    const state = getState();
    const {userDeliveryAddress: address, addressManager, dadata_info} = orderSelector(state);
    if (address && !isAddressResolved(address)) {
      // An organiser brings the order to whatever was typed: nobody has looked it up yet.
      const city = selectedCity(state);
      const {unrestricted_value: text = ''} = toSuggestion({...address, settlement: city}, {});
      look({text, kladrId: city.kladr_id});
    } else if (address) {
      look({suggestion: toSuggestion(address, dadata_info)});
    } else if (addressManager) {
      look({unknown: addressManager});
    }
  });
  useEffect(() => {
    begin();
    return () => {
      dispatch(daDataActions.clearAddress());
      dispatch(addressDeliveryActions.clearNewDeliveryTypes());
    };
  }, [dispatch]);

  const isLooking = pendingKey !== undefined;
  // What was found before doesn't stand for a place that nobody knows yet.
  const place = isLooking || hasFailed ? undefined : data;
  const delivery = usePlaceDelivery(place);
  return {
    place,
    input,
    look,
    text: place?.unknown ?? place?.suggestion?.unrestricted_value ?? '',
    verdict: place ? validatePlace(place, delivery.data, !!delivery.manager) : {},
    manager: delivery.manager,
    isLooking,
    isLoading: isLooking || delivery.isLoading,
    hasFailed: hasFailed || delivery.hasFailed,
    retry: () => (hasFailed && input ? look(input) : delivery.load()),
  };
};
