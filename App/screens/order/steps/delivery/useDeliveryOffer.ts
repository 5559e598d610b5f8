import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {useOrganizers} from 'App/screens/jp/useOrganizers';
import {useDelivery} from 'App/screens/order/steps/useDelivery';
import {useOrderInfo} from 'App/screens/order/steps/useOrderInfo';
import {hasFailedFor} from 'App/store/answer';
import {getSelectedCityId} from 'App/store/location';
import {
  getChosenDelivery,
  selectIsChoiceGone,
  selectIsManagerWanted,
} from 'App/store/order/chosenDelivery';
import {deliveryTypesSelector, selectCityDelivery} from 'App/store/order/deliveryChoices';
import {selectDeliveryScope} from 'App/store/order/deliveryScope';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {WITHOUT_DELIVERY} from 'App/store/order/draftUpdate';
import {pickupPointActions} from 'App/store/order/pickupPoints';
import {useEffect, useEffectEvent} from 'react';
import {useFreshDelivery} from './useFreshDelivery';

/** The order goes on without them: only their own page tells that they failed. */
const useSavedPoints = () => {
  const {dispatch, getState} = useAppStore();
  const cityId = useAppSelector(getSelectedCityId);
  const question = useAppSelector(selectDeliveryScope);
  const saved = useAppSelector(({order}) => order.savedPickupPoints);
  const load = () => {
    if (cityId) {
      dispatch(pickupPointActions.getSavedPickupPointsRequest({question, settlementId: cityId}));
    }
  };
  useInStep(saved, question, load, !!cityId);
  const retry = () => {
    // Another page of the checkout may have asked again already.
    if (hasFailedFor(getState().order.savedPickupPoints, question)) {
      load();
    }
  };
  useRetryWhenOnline(retry);
  return {
    isKnown: saved.scope === String(cityId),
    hasFailed: hasFailedFor(saved, question),
    retry,
  };
};

/** Asks for all ways in which the order can get to its buyer, in step with his city, his address, the cart and the day. */
export const useDeliveryOffer = () => {
  const delivery = useDelivery();
  useOrderInfo();
  useFreshDelivery();

  const {jp_requests} = useAppSelector(orderSelector);
  const isForOrganizers = useAppSelector(selectCityDelivery)?.isJpRequestAvailable;
  // Several pages of the checkout need the same ones: the one in sight asks for them.
  const isInSight = useIsScreenInSight();
  useOrganizers(isInSight && !!isForOrganizers && !jp_requests);

  const savedPoints = useSavedPoints();
  const load = () => {
    delivery.load();
    savedPoints.retry();
  };
  return {...delivery, load, savedPoints, categories: useAppSelector(deliveryTypesSelector)};
};

/** Takes back a choice that is no longer offered, and takes the only one where there is no other. */
export const useOfferedChoice = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const isGone = useAppSelector(selectIsChoiceGone);
  const isManagerWanted = useAppSelector(selectIsManagerWanted);

  const takeManager = useEffectEvent(() => {
    const [service] = Object.values(deliveryTypesSelector(getState())?.[0]?.items ?? {});
    if (service) {
      const order = getChosenDelivery(getState(), {service});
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
