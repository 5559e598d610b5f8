import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {useOrderAnswer} from 'App/screens/order/steps/useOrderAnswer';
import {useOrderInfo} from 'App/screens/order/steps/useOrderInfo';
import {getSelectedCityId} from 'App/store/location';
import {
  addressDeliveryActions,
  selectAddressQuestion,
  selectHasAddressFailed,
} from 'App/store/order/addressDelivery';
import {
  getChosenDelivery,
  selectIsChoiceGone,
  selectIsDeliveryKnown,
  selectIsManagerWanted,
} from 'App/store/order/chosenDelivery';
import {deliveryActions} from 'App/store/order/delivery';
import {
  deliveryTypesSelector,
  selectCityDelivery,
  selectDeliveryTypesRequest,
} from 'App/store/order/deliveryChoices';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {WITHOUT_DELIVERY} from 'App/store/order/draftUpdate';
import {organizerActions, selectJPOrganizerRequest} from 'App/store/order/organizers';
import {pickupPointActions} from 'App/store/order/pickupPoints';
import {selectOrderConditionRequest, summaryActions} from 'App/store/order/summary';
import {useEffect, useEffectEvent} from 'react';

/** Asks for all ways in which the order can get to its buyer, in step with his city, his address and the cart. */
export const useDeliveryOffer = () => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const hasCity = !!cityId;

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
  useOrderInfo();

  const {userDeliveryAddress: address, jp_requests, jp_purchase_id} = useAppSelector(orderSelector);
  const question = useAppSelector(selectAddressQuestion);
  const atAddress = useAppSelector(({order}) => order.addressDelivery);
  const loadAtAddress = () => {
    dispatch(addressDeliveryActions.getLastOrderDeliveryInfoRequest({question, address}));
  };
  const isForOrganizer = !!jp_purchase_id;
  useInStep(atAddress, question, loadAtAddress, !!address && !isForOrganizer && types.isAnswered);

  const organizers = useAppSelector(selectJPOrganizerRequest);
  const {asked, answered} = useAppSelector(({order}) => order.jpOrganizers);
  const isForOrganizers = useAppSelector(selectCityDelivery)?.isJpRequestAvailable;
  useInStep(
    {asked: asked?.question, answered},
    organizers.question,
    () => dispatch(organizerActions.jpOrganizerRequest(organizers)),
    !!isForOrganizers && organizers.sum !== undefined && !jp_requests,
  );

  useInStep(
    useAppSelector(({order}) => order.savedPickupPoints),
    String(cityId),
    () => cityId && dispatch(pickupPointActions.getSavedPickupPointsRequest(cityId)),
    hasCity,
  );

  const hasAddressFailed = useAppSelector(selectHasAddressFailed);
  const hasFailed = types.hasFailed || hasAddressFailed;
  return {
    categories: useAppSelector(deliveryTypesSelector),
    /** What is offered, or its price, is that of another question. */
    hasFailed,
    isLoading: !useAppSelector(selectIsDeliveryKnown) && !hasFailed,
    load: hasAddressFailed && !types.hasFailed ? loadAtAddress : types.load,
    /** Asks anew: its days go by. */
    refresh: () => {
      types.refresh();
      if (address && !isForOrganizer) {
        loadAtAddress();
      }
    },
  };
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
