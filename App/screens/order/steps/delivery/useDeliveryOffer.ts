import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {getSelectedCityId} from 'App/store/location';
import {addressDeliveryActions, selectAddressQuestion} from 'App/store/order/addressDelivery';
import {
  getChosenDelivery,
  selectIsChoiceGone,
  selectIsDeliveryKnown,
} from 'App/store/order/chosenDelivery';
import {deliveryActions} from 'App/store/order/delivery';
import {
  deliveryTypesSelector,
  selectCityDelivery,
  selectDeliveryTypesRequest,
} from 'App/store/order/deliveryChoices';
import {selectOrderInfoRequest} from 'App/store/order/deliveryCosts';
import {orderDraftActions, orderSelector, WITHOUT_DELIVERY} from 'App/store/order/draft';
import {organizerActions, selectJPOrganizerRequest} from 'App/store/order/organizers';
import {pickupPointActions} from 'App/store/order/pickupPoints';
import {selectOrderConditionRequest, summaryActions} from 'App/store/order/summary';
import {useEffect, useEffectEvent} from 'react';

const {deliveryTypes, deliveryCategories, orderTypes} = Constants;

/** Asks for all ways in which the order can get to its buyer, in step with his city, his address and the cart. */
export const useDeliveryOffer = () => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const hasCity = !!cityId;

  // The warehouses stand first: extra services and prices depend on them.
  const conditions = useAppSelector(selectOrderConditionRequest);
  useInStep(
    useAppSelector(({order}) => order.conditions),
    conditions.question,
    () => dispatch(summaryActions.orderConditionRequest(conditions)),
    hasCity,
  );

  const request = useAppSelector(selectDeliveryTypesRequest);
  const types = useAppSelector(({order}) => order.deliveryTypes);
  const load = () => {
    dispatch(deliveryActions.deliveryTypesRequest(request));
  };
  useInStep(types, request.question, load, hasCity);

  const {userDeliveryAddress: address, type} = useAppSelector(orderSelector);
  const question = useAppSelector(selectAddressQuestion);
  useInStep(
    useAppSelector(({order}) => order.addressDelivery),
    question,
    () => dispatch(addressDeliveryActions.getLastOrderDeliveryInfoRequest({question, address})),
    !!address && types.answered === request.question,
  );

  const summary = useAppSelector(selectOrderInfoRequest);
  useInStep(
    useAppSelector(({order}) => order.summary),
    summary.question,
    () => dispatch(summaryActions.orderInfoRequest(summary)),
    hasCity,
  );

  const organizers = useAppSelector(selectJPOrganizerRequest);
  const {asked, answered} = useAppSelector(({order}) => order.jpOrganizers);
  const isForOrganizers = useAppSelector(selectCityDelivery)?.isJpRequestAvailable;
  useInStep(
    {asked: asked?.question, answered},
    organizers.question,
    () => dispatch(organizerActions.jpOrganizerRequest(organizers)),
    !!isForOrganizers && organizers.sum !== undefined && type !== orderTypes.jpOrder,
  );

  useInStep(
    useAppSelector(({order}) => order.savedPickupPoints),
    String(cityId),
    () => cityId && dispatch(pickupPointActions.getSavedPickupPointsRequest(cityId)),
    hasCity,
  );

  return {
    categories: useAppSelector(deliveryTypesSelector),
    hasFailed: !!types.hasFailed,
    isLoading: !useAppSelector(selectIsDeliveryKnown) && !types.hasFailed,
    load,
  };
};

/** Takes back a choice that is no longer offered, and takes the only one where there is no other. */
export const useOfferedChoice = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const isGone = useAppSelector(selectIsChoiceGone);
  const isOnlyManager = useAppSelector(state => {
    const categories = deliveryTypesSelector(state);
    return (
      selectIsDeliveryKnown(state) &&
      categories?.length === 1 &&
      categories[0]?.id === deliveryCategories.manager &&
      orderSelector(state).deliveryTypeId !== deliveryTypes.manager
    );
  });

  const takeManager = useEffectEvent(() => {
    const [service] = Object.values(deliveryTypesSelector(getState())?.[0]?.items ?? {});
    if (service) {
      dispatch(orderDraftActions.updateOrderData(getChosenDelivery(getState(), {service})));
    }
  });
  useEffect(() => {
    if (isOnlyManager) {
      takeManager();
    } else if (isGone) {
      dispatch(
        orderDraftActions.updateOrderData({
          ...WITHOUT_DELIVERY,
          paymentTypeId: null,
          postPaymentId: null,
        }),
      );
    }
  }, [isOnlyManager, isGone, dispatch]);
};
