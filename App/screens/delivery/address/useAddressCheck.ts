import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {DeliveryService} from 'App/api/records/delivery';
import type {OrderRecord} from 'App/api/records/order';
import {useTakeDelivery} from 'App/components/delivery/useTakeDelivery';
import {useAppStore} from 'App/helpers/hooks/store';
import {flattenErrors, keepErrors, parseErrorsToString} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import type {FormReply} from 'App/store/formReply';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {getRecipient} from 'App/store/order/wholeOrder';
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

export type Addressed = Pick<OrderRecord, 'userDeliveryAddress' | 'international_form'>;

/** Has the server look at an address before the order goes there: a refused one never gets into the draft. */
export const useAddressCheck = (service?: DeliveryService) => {
  const {dispatch, getState} = useAppStore();
  const {takeDelivery} = useTakeDelivery();
  useEffect(
    () => () => {
      dispatch(orderDraftActions.orderClearErrors());
    },
    [dispatch],
  );

  const check = (order: Addressed, {onSuccess, onFailure}: FormReply<Addressed>) => {
    const accept = () => onSuccess?.(order);
    const addressed = {...WITHOUT_ADDRESS, ...order};
    dispatch(
      orderDraftActions.validateOrderRequest({
        extraDataToCheck: {
          ...addressed,
          contact_name: getRecipient({...orderSelector(getState()), ...addressed}),
          deliveryTypeId: service?.id,
          need_delivery_validation:
            service?.need_recalculation && !order.international_form ? 1 : 0,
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
