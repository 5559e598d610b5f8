import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {DeliveryService, UserDeliveryAddress} from 'App/api/records/delivery';
import type {JPDelivery} from 'App/api/records/jp';
import type {OrderDraft} from 'App/api/records/order';
import {useTakeDelivery} from 'App/components/delivery/useTakeDelivery';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {flattenErrors, keepErrors, parseErrorsToString} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import type {FormReply} from 'App/store/formReply';
import {orderDraftActions} from 'App/store/order/draft';
import {WITHOUT_DELIVERY} from 'App/store/order/draftUpdate';
import {selectJPOrganizers} from 'App/store/order/organizers';
import {selectUser} from 'App/store/user';
import {isEmptyObject} from 'es-toolkit/predicate/isEmptyObject';
import {useEffect} from 'react';

/** What the server may hold against the address. Other steps of the checkout mend the rest. */
const OWN = ['userDeliveryAddress.', 'international_form.'];
const isOwn = (name: string) => name === 'error' || OWN.some(record => name.startsWith(record));

/** A typed address takes the place of the one before, also while the server looks at it. */
const WITHOUT_ADDRESS = {
  userDeliveryAddress: undefined,
  international_form: undefined,
  kladr_full_address: undefined,
};

export type Addressed = Pick<
  OrderDraft,
  'userDeliveryAddress' | 'international_form' | 'contact_name'
>;

/** Has the server look at an address before the order goes there: a refused one never gets into the draft. */
export const useAddressCheck = (service?: DeliveryService) => {
  const dispatch = useAppDispatch();
  const takeDelivery = useTakeDelivery();
  useEffect(
    () => () => {
      dispatch(orderDraftActions.orderClearErrors());
    },
    [dispatch],
  );

  const check = (order: Addressed, {onSuccess, onFailure}: FormReply<Addressed>) => {
    const accept = () => onSuccess?.(order);
    dispatch(
      orderDraftActions.validateOrderRequest({
        extraDataToCheck: {
          ...WITHOUT_ADDRESS,
          ...order,
          deliveryTypeId: service?.id,
          need_delivery_validation: service?.need_recalculation ? 1 : 0,
        },
        onSuccess: accept,
        onFailure: errors => {
          const own = keepErrors(flattenErrors(errors), isOwn);
          if (isEmptyObject(own)) {
            accept();
          } else {
            const page = getInstance()?.getCurrentRoute();
            IvuAnalytics.validationError(parseErrorsToString(errors), page);
            onFailure?.(own);
          }
        },
      }),
    );
  };
  const take = (order: Addressed) => {
    if (service) {
      takeDelivery({service, order: {...WITHOUT_ADDRESS, ...order}});
    }
  };
  return {check, take};
};

/** Sends the order to an organiser of joint purchases, who brings it to the address or hands it over at the point. */
export const useOrganizerDelivery = () => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  return (
    organizerId: number,
    {address, point}: {address?: UserDeliveryAddress; point?: JPDelivery},
  ) => {
    const organizer = selectJPOrganizers(getState()).find(({id}) => id === organizerId);
    dispatch(
      orderDraftActions.updateOrderData({
        ...WITHOUT_DELIVERY,
        type: Constants.orderTypes.jpOrganizer,
        jp_purchase_id: organizer?.jp_purchase?.id,
        jp_delivery_address_id: address?.jp_delivery_address_id,
        userDeliveryAddress: address,
        jp_delivery_pickup_id: point?.id,
        jp_delivery_pickup_address: point?.text,
        person_type: selectUser(getState())?.person_type,
        paymentTypeId: null,
        postPaymentId: null,
      }),
    );
    dispatch(orderDraftActions.orderClearErrors());
    getInstance()?.popTo('OrderSteps');
  };
};
