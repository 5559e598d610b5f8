import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {DeliveryService} from 'App/api/records/delivery';
import type {OrderRecord} from 'App/api/records/order';
import {useSelectDelivery} from 'App/components/delivery/useSelectDelivery';
import {useAppStore} from 'App/helpers/hooks/store';
import {filterErrors, flattenErrors, parseErrorsToString} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {getRecipient} from 'App/store/order/wholeOrder';
import {isEmptyObject} from 'es-toolkit/predicate/isEmptyObject';
import {useEffect} from 'react';

/**
 * Prefixes of the address fields. Ignore errors in other fields, because the user fixes them in
 * other steps of the checkout.
 */
const ADDRESS_PREFIXES = ['userDeliveryAddress.', 'international_form.'];
// `error` contains the message for a failed request.
const isAddressError = (name: string) =>
  name === 'error' || ADDRESS_PREFIXES.some(prefix => name.startsWith(prefix));

/** Removes the previous address, both from the order and from the data that the server checks. */
const WITHOUT_ADDRESS = {
  userDeliveryAddress: undefined,
  international_form: undefined,
  kladr_full_address: undefined,
};

export type OrderAddress = Pick<OrderRecord, 'userDeliveryAddress' | 'international_form'>;

/**
 * Lets the server check an address before the order contains it, so that a rejected address never
 * gets into the draft. `saveAddress` then stores it, together with the delivery service.
 */
export const useAddressCheck = (service?: DeliveryService) => {
  const {dispatch, getState} = useAppStore();
  const {selectDelivery} = useSelectDelivery();
  useEffect(
    () => () => {
      dispatch(orderDraftActions.orderClearErrors());
    },
    [dispatch],
  );

  const checkAddress = (
    order: OrderAddress,
    {onSuccess, onFailure}: FormCallbacks<OrderAddress>,
  ) => {
    const accept = () => onSuccess?.(order);
    const addressFields = {...WITHOUT_ADDRESS, ...order};
    dispatch(
      orderDraftActions.validateOrderRequest({
        extraDataToCheck: {
          ...addressFields,
          // For international mail, the name must be in Latin letters.
          contact_name: getRecipient({...orderSelector(getState()), ...addressFields}),
          deliveryTypeId: service?.id,
          // The price of some services depends on the exact address.
          need_delivery_validation:
            service?.need_recalculation && !order.international_form ? 1 : 0,
        },
        onSuccess: accept,
        onFailure: errors => {
          const addressErrors = filterErrors(flattenErrors(errors), isAddressError);
          // Ignore errors in other fields of the order.
          if (isEmptyObject(addressErrors)) {
            accept();
          } else {
            const page = getInstance()?.getCurrentRoute();
            IvuAnalytics.validationError(parseErrorsToString(errors), page);
            onFailure?.(addressErrors);
          }
        },
      }),
    );
  };
  const saveAddress = (order: OrderAddress) => {
    if (service) {
      selectDelivery({service, order: {...WITHOUT_ADDRESS, ...order}});
    }
  };
  return {checkAddress, saveAddress};
};
