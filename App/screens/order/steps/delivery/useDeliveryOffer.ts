import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {useOrganizers} from 'App/screens/jp/useOrganizers';
import {useDelivery} from 'App/screens/order/steps/useDelivery';
import {useOrderInfo} from 'App/screens/order/steps/useOrderInfo';
import {getSelectedCityId} from 'App/store/location';
import {
  getDeliveryPatch,
  selectIsDeliveryUnavailable,
  selectIsManagerWanted,
} from 'App/store/order/chosenDelivery';
import {deliveryTypesSelector, selectCityDelivery} from 'App/store/order/deliveryChoices';
import {selectDeliveryScope} from 'App/store/order/deliveryScope';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {WITHOUT_DELIVERY} from 'App/store/order/draftUpdate';
import {pickupPointActions} from 'App/store/order/pickupPoints';
import {hasFailedFor} from 'App/store/query';
import {useEffect, useEffectEvent} from 'react';
import {useInvalidateDelivery} from './useInvalidateDelivery';

/** The order goes on without them: only their own page tells that they failed. */
const useSavedPoints = () => {
  const {dispatch, getState} = useAppStore();
  const cityId = useAppSelector(getSelectedCityId);
  const queryKey = useAppSelector(selectDeliveryScope);
  const saved = useAppSelector(({order}) => order.savedPickupPoints);
  const load = () => {
    if (cityId) {
      dispatch(pickupPointActions.getSavedPickupPointsRequest({queryKey, settlementId: cityId}));
    }
  };
  useQueryLoader(saved, queryKey, load, !!cityId);
  const retry = () => {
    // Another page of the checkout may have asked again already.
    if (hasFailedFor(getState().order.savedPickupPoints, queryKey)) {
      load();
    }
  };
  useRetryWhenOnline(retry);
  return {
    isKnown: saved.scope === String(cityId),
    hasFailed: hasFailedFor(saved, queryKey),
    retry,
  };
};

/** Asks for all ways in which the order can get to its buyer, in step with his city, his address, the cart and the day. */
export const useDeliveryOffer = () => {
  const delivery = useDelivery();
  useOrderInfo();
  useInvalidateDelivery();

  const {jp_requests} = useAppSelector(orderSelector);
  const isForOrganizers = useAppSelector(selectCityDelivery)?.isJpRequestAvailable;
  // Several pages of the checkout need the same ones: the one in sight asks for them.
  const isFocused = useIsScreenFocused();
  useOrganizers(isFocused && !!isForOrganizers && !jp_requests);

  const savedPoints = useSavedPoints();
  const categories = useAppSelector(deliveryTypesSelector);
  const load = () => {
    delivery.load();
    savedPoints.retry();
  };
  return {...delivery, load, savedPoints, categories};
};

/** Takes back a choice that is no longer offered, and takes the only one where there is no other. */
export const useSyncDeliveryChoice = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const isGone = useAppSelector(selectIsDeliveryUnavailable);
  const isManagerWanted = useAppSelector(selectIsManagerWanted);

  const takeManager = useEffectEvent(() => {
    const [service] = Object.values(deliveryTypesSelector(getState())?.[0]?.items ?? {});
    if (service) {
      const order = getDeliveryPatch(getState(), {service});
      dispatch(orderDraftActions.updateOrderData({...order, isDeliveryProposed: true}));
    }
  });
  useEffect(() => {
    if (isManagerWanted) {
      takeManager();
    } else if (isGone) {
      dispatch(orderDraftActions.updateOrderData(WITHOUT_DELIVERY));
    }
  }, [isManagerWanted, isGone, dispatch]);
};
