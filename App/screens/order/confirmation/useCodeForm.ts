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

const findCodeError = (errors: FieldErrors) => CONFIRMATION_ERRORS.findLast(name => errors[name]);

type CodeForm = {
  isForStaff: boolean;
  /** The shop has found that this buyer needs no code. */
  onCall: () => void;
};

/**
 * The field for an order's code. The order is placed once the server has accepted it: some codes count only
 * once. What is wrong with the order itself stands on the check step.
 */
export const useCodeForm = ({isForStaff, onCall}: CodeForm) => {
  const {dispatch, getState} = useAppStore();
  const {place, isPlacing} = usePlaceOrder();
  const placing = usePlaceOrderButton('Подтвердить');
  /** Said of the code when the order was to be placed with it. */
  const [refusal, setRefusal] = useState('');

  /** Where the buyer goes on without this page, once he is on it. */
  const [next, setNext] = useState<{lead: () => void}>();
  useEffectWhenFocused(() => next?.lead(), next);

  const placeWith = (pin_code: string) => {
    dispatch(orderDraftActions.updateOrderData({pin_code}));
    place(errors => setRefusal(toMessage(errors[findCodeError(errors) ?? ''])));
  };

  const form = useForm<{code: string}, string | undefined>({
    initial: {code: ''},
    required: ['code'],
    // The order has been pressed for: it goes out also while another page lies over this one.
    ifLeft: 'atOnce',
    send: ({code}, reply) => {
      setRefusal('');
      dispatch(
        orderDraftActions.validateOrderRequest({
          extraDataToCheck: {pin_code: code},
          onSuccess: () => reply.onSuccess?.(code),
          onFailure: errors => {
            const error = errors[findCodeError(errors) ?? 'error'];
            if (error) {
              reply.onFailure?.({code: toMessage(error)});
            } else {
              reply.onSuccess?.(undefined);
            }
          },
        }),
      );
    },
    onSuccess: code => {
      if (code === undefined) {
        setNext({lead: () => getInstance()?.popTo('OrderDetailsStep')});
      } else if (!isForStaff && isConfirmedByCall(orderSelector(getState()))) {
        setNext({lead: onCall});
      } else {
        placeWith(code);
      }
    },
  });

  const isSending = form.isSending || isPlacing;
  return {
    ...form,
    isSending,
    message: refusal || form.message,
    button: {...form.button, isLoading: form.isSending, ...(isPlacing && placing)},
  };
};
