import {useSubmit} from 'App/components/forms/useSubmit';
import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {toMessage} from 'App/helpers/server/errors';
import {locationActions} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';

type Change = Parameters<typeof locationActions.setCityRequest>[0];

/**
 * Returns a function that changes the user's city once the server has confirmed it.
 * `change.onSuccess` runs even if the user has left the page. `continueOnPage` waits until the user
 * is back on this page, and never runs if the page was closed.
 */
export const useSetCity = () => {
  const dispatch = useAppDispatch();
  const {send, isSending, forget} = useSubmit({failureAfterLeaving: {message: 'Город не изменён'}});
  const showFailure = (message: string) =>
    dispatch(
      stuffActions.showToastMessage({
        toastType: Constants.toastType.warning,
        text: message || 'Не удалось сменить город.',
      }),
    );
  const setCity = (change: Change, continueOnPage?: () => void) =>
    send(
      reply => {
        const onConfirmed = () => {
          change.onSuccess?.();
          reply.onSuccess?.();
        };
        dispatch(locationActions.setCityRequest({...change, ...reply, onSuccess: onConfirmed}));
      },
      {onSuccess: continueOnPage, onFailure: ({error}) => showFailure(toMessage(error))},
    );
  return {setCity, isSetting: isSending, forget};
};
