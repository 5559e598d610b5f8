import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {useOrganizers} from 'App/screens/jp/useOrganizers';
import {useDelivery} from 'App/screens/order/steps/useDelivery';
import {useOrderInfo} from 'App/screens/order/steps/useOrderInfo';
import {getSelectedCityId} from 'App/store/location';
import {
  getDeliveryPatch,
  selectIsDeliveryUnavailable,
  selectShouldSelectManager,
} from 'App/store/order/chosenDelivery';
import {deliveryTypesSelector, selectCityDelivery} from 'App/store/order/deliveryChoices';
import {selectDeliveryScope} from 'App/store/order/deliveryScope';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {WITHOUT_DELIVERY} from 'App/store/order/draftUpdate';
import {pickupPointActions} from 'App/store/order/pickupPoints';
import {readQuery} from 'App/store/query';
import {useEffect, useEffectEvent} from 'react';
import {useInvalidateDelivery} from './useInvalidateDelivery';

/**
 * Loads the user's saved pickup points. The checkout works without them, so only the page of the
 * saved points shows a failure.
 */
const useSavedPoints = () => {
  const {dispatch, getState} = useAppStore();
  const cityId = useAppSelector(getSelectedCityId);
  const queryKey = useAppSelector(selectDeliveryScope);
  const query = useAppSelector(({order}) => order.savedPickupPoints);
  const load = () => {
    if (cityId) {
      dispatch(pickupPointActions.getSavedPickupPointsRequest({queryKey, settlementId: cityId}));
    }
  };
  const {hasFailed} = useQuery(query, queryKey, load, !!cityId);
  const retry = () => {
    // Check the store again, because another page of the checkout may have repeated the request
    // already.
    if (readQuery(getState().order.savedPickupPoints, queryKey).hasFailed) {
      load();
    }
  };
  useRetryWhenOnline(retry);
  return {
    /**
     * Whether the user's points in this city are loaded. They may still be from an earlier
     * checkout.
     */
    isKnown: query.scope === String(cityId),
    hasFailed,
    retry,
  };
};

/**
 * Loads all delivery methods for the order, and reloads them when the city, the address, the cart
 * or the day changes.
 */
export const useDeliveryMethods = () => {
  const delivery = useDelivery();
  // Load the order's sum for `useOrganizers`, and the cart's items for `useInvalidateDelivery`.
  useOrderInfo();
  useInvalidateDelivery();

  const {jp_requests} = useAppSelector(orderSelector);
  const isForOrganizers = useAppSelector(selectCityDelivery)?.isJpRequestAvailable;
  // Load the organisers only on the focused page, because several pages of the checkout call this
  // hook.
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

/**
 * Clears a delivery choice that is no longer offered, and selects the manager if no other delivery
 * is available.
 */
export const useSyncDeliveryChoice = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const isUnavailable = useAppSelector(selectIsDeliveryUnavailable);
  const shouldSelectManager = useAppSelector(selectShouldSelectManager);

  const selectManager = useEffectEvent(() => {
    // The manager is the only category.
    const [service] = Object.values(deliveryTypesSelector(getState())?.[0]?.items ?? {});
    if (service) {
      const order = getDeliveryPatch(getState(), {service});
      dispatch(orderDraftActions.updateOrderData({...order, isDeliveryProposed: true}));
    }
  });
  useEffect(() => {
    if (shouldSelectManager) {
      selectManager();
    } else if (isUnavailable) {
      dispatch(orderDraftActions.updateOrderData(WITHOUT_DELIVERY));
    }
  }, [shouldSelectManager, isUnavailable, dispatch]);
};
