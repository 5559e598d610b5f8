import {useSubmit} from 'App/components/forms/useSubmit';
import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {toMessage} from 'App/helpers/server/errors';
import {locationActions} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';

type Change = Parameters<typeof locationActions.setCityRequest>[0];

/**
 * Takes the buyer to another city, once the server has agreed. `change.onSuccess` is a part of it, whatever he
 * looks at by then; what comes second is for whoever still waits on this page.
 */
export const useSetCity = () => {
  const dispatch = useAppDispatch();
  const {send, isSending} = useSubmit({whenLeft: {message: 'Город не изменён'}});
  const setCity = (change: Change, onSuccess?: () => void) =>
    send(
      reply =>
        dispatch(
          locationActions.setCityRequest({
            ...change,
            ...reply,
            onSuccess: () => {
              change.onSuccess?.();
              reply.onSuccess?.();
            },
          }),
        ),
      {
        onSuccess,
        onFailure: ({error}) => {
          dispatch(
            stuffActions.showToastMessage({
              toastType: Constants.toastType.warning,
              text: toMessage(error) || 'Не удалось сменить город.',
            }),
          );
        },
      },
    );
  return {setCity, isSetting: isSending};
};
