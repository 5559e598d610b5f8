import {useForm} from 'App/components/forms/useForm';
import {useAppStore} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {CONFIRMATION_ERRORS, isConfirmedByCall} from 'App/helpers/order/confirmation';
import {type FieldErrors, toMessage} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {usePlaceOrder} from 'App/screens/order/usePlaceOrder';
import {usePlaceOrderButton} from 'App/screens/order/usePlaceOrderButton';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {useState} from 'react';

/** Returns undefined if all errors belong to other fields. */
const findCodeError = (errors: FieldErrors) => {
  // Prefer the last one, `pin_code`: it belongs to the typed code. The others only say that a code
  // is required.
  const name = CONFIRMATION_ERRORS.findLast(field => errors[field]);
  return name === undefined ? undefined : errors[name];
};

type CodeFormOptions = {
  isForStaff: boolean;
  /** Called if the shop confirms this order by phone call instead of a code. */
  onCall: () => void;
};

/**
 * Returns a function that opens a page. If another page covers the current one, the new page opens
 * once the user returns.
 */
const useOpenWhenFocused = () => {
  const [nextPage, setNextPage] = useState<{open: () => void}>();
  useEffectWhenFocused(() => nextPage?.open(), nextPage);
  return (open: () => void) => setNextPage({open});
};

type CheckedCode = {
  code: string;
  /** Whether the server has accepted the code, but rejected other fields of the order. */
  hasOtherErrors: boolean;
};

/**
 * Form for the confirmation code. Some codes can be used only once, so the server first validates
 * the code and the order, and the order is placed only if both are valid. The last step shows
 * errors of the order itself.
 */
export const useCodeForm = ({isForStaff, onCall}: CodeFormOptions) => {
  const {dispatch, getState} = useAppStore();
  const {place, isPlacing} = usePlaceOrder();
  const placing = usePlaceOrderButton('Подтвердить');
  /** Error message if the server rejects the code when the order is placed. */
  const [rejection, setRejection] = useState('');
  const openWhenFocused = useOpenWhenFocused();

  const placeWith = (pin_code: string) => {
    dispatch(orderDraftActions.updateOrderData({pin_code}));
    place(errors => setRejection(toMessage(findCodeError(errors))));
  };

  const form = useForm<{code: string}, CheckedCode>({
    initial: {code: ''},
    required: ['code'],
    // The user has submitted the order, so place it even if another page covers this one by now.
    responseAfterLeaving: 'atOnce',
    send: ({code}, reply) => {
      setRejection('');
      dispatch(
        orderDraftActions.validateOrderRequest({
          extraDataToCheck: {pin_code: code},
          onSuccess: () => reply.onSuccess?.({code, hasOtherErrors: false}),
          onFailure: errors => {
            const error = findCodeError(errors) ?? errors.error;
            if (error) {
              reply.onFailure?.({code: toMessage(error)});
            } else {
              reply.onSuccess?.({code, hasOtherErrors: true});
            }
          },
        }),
      );
    },
    onSuccess: ({code, hasOtherErrors}) => {
      if (hasOtherErrors) {
        // The last step shows these errors.
        openWhenFocused(() => getInstance()?.popTo('OrderDetailsStep'));
      } else if (!isForStaff && isConfirmedByCall(orderSelector(getState()))) {
        // The order needs no code after all, because the shop confirms it in a phone call.
        openWhenFocused(onCall);
      } else {
        placeWith(code);
      }
    },
  });

  return {
    ...form,
    isSending: form.isSending || isPlacing,
    message: rejection || form.message,
    button: isPlacing ? {...form.button, ...placing} : form.button,
  };
};
