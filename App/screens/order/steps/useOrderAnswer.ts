import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {type Asked, hasFailedFor} from 'App/store/answer';
import {selectIsCartGone} from 'App/store/order/totals';
import type {RootState} from 'App/store/rootReducer';
import type {UnknownAction} from 'redux';

/**
 * Keeps an answer of the order's slice in step with its request, which is absent while something that it needs
 * is still unknown.
 */
export const useOrderAnswer = <Request extends {question: string}>(
  selectAnswer: (state: RootState) => Asked,
  selectRequest: (state: RootState) => Request | undefined,
  ask: (request: Request) => UnknownAction,
  isNeeded = true,
) => {
  const {dispatch, getState} = useAppStore();
  const request = useAppSelector(selectRequest);
  const answer = useAppSelector(selectAnswer);
  const load = () => {
    if (request) {
      dispatch(ask(request));
    }
  };
  useInStep(answer, request?.question ?? '', load, isNeeded && !!request);
  return {
    request,
    isAnswered: !!request && answer.answered === request.question,
    isLoading: answer.asked !== undefined,
    hasFailed: hasFailedFor(answer, request?.question),
    load,
    /** Asks anew: it may have changed elsewhere, also since it was asked last. Of several at once only the last one is sent. */
    refresh: () => {
      // What is left in the cart says nothing of the order, which still costs what it did.
      if (!selectIsCartGone(getState())) {
        load();
      }
    },
  };
};
