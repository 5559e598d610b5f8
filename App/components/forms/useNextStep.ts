import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {flattenErrors, toMessage} from 'App/helpers/server/errors';
import type {Draft} from 'App/store/draft';
import type {FormCallbacks} from 'App/store/formCallbacks';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {useSubmit} from './useSubmit';

type Step<Values extends object> = {
  select: (state: RootState) => Draft<Values>;
  /**
   * Dispatches the action that validates the draft on the server. Its saga must store the errors in
   * the draft before it calls `onFailure`, which reads them there.
   */
  dispatchRequest: (reply: FormCallbacks<void>) => void;
  /**
   * Whether the user can correct this field on this page. Errors of other fields don't stop the
   * user, but an error without a field always does.
   */
  concerns?: (name: string) => boolean;
  onNext: () => void;
  onRefused?: (names: string[]) => void;
};

/**
 * Validates the draft on the server. Continues to the next page if there are no errors for this
 * one.
 */
export const useNextStep = <Values extends object>({
  select,
  dispatchRequest,
  concerns = () => true,
  onNext,
  onRefused,
}: Step<Values>) => {
  const dispatch = useAppDispatch();
  const store = useAppStore();
  const {send, isSending, isOffline} = useSubmit({responseAfterLeaving: 'dropped'});
  const next = () => {
    const {edition} = select(store.getState());
    const isSameDraft = () => select(store.getState()).edition === edition;
    send(dispatchRequest, {
      onSuccess: () => isSameDraft() && onNext(),
      onFailure: serverErrors => {
        if (!isSameDraft()) {
          return;
        }
        const {error, ...fieldErrors} = flattenErrors(serverErrors);
        const wrongFields = Object.keys(fieldErrors).filter(concerns);
        const isErrorInDraft = !!select(store.getState()).errors.error;
        if (error && !isErrorInDraft) {
          // The request itself failed, so the draft contains no error that the page could show.
          // Show a toast instead.
          const {error: toastType} = Constants.toastType;
          dispatch(stuffActions.showToastMessage({toastType, text: toMessage(error)}));
        } else if (error || wrongFields.length) {
          onRefused?.(wrongFields);
        } else {
          onNext();
        }
      },
    });
  };
  return {next, isSending, isOffline};
};
