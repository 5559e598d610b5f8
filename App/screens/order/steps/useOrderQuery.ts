import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {selectIsCheckoutOver} from 'App/store/order/totals';
import {hasFailedFor, type QueryStatus} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import type {UnknownAction} from 'redux';

/**
 * Keeps an answer of the order's slice in step with its request, which is absent while something that it needs
 * is still unknown.
 */
export const useOrderQuery = <Request extends {queryKey: string}>(
  selectQuery: (state: RootState) => QueryStatus,
  selectRequest: (state: RootState) => Request | undefined,
  ask: (request: Request) => UnknownAction,
  isNeeded = true,
) => {
  const {dispatch, getState} = useAppStore();
  const request = useAppSelector(selectRequest);
  const query = useAppSelector(selectQuery);
  const load = () => {
    if (request) {
      dispatch(ask(request));
    }
  };
  useQueryLoader(query, request?.queryKey ?? '', load, isNeeded && !!request);
  return {
    request,
    isLoaded: !!request && query.loadedKey === request.queryKey,
    isLoading: query.pendingKey !== undefined,
    hasFailed: hasFailedFor(query, request?.queryKey),
    load,
    /** Asks anew: it may have changed elsewhere, also since it was asked last. Of several at once only the last one is sent. */
    refresh: () => {
      // What is left in the cart says nothing of the order, which still costs what it did.
      if (!selectIsCheckoutOver(getState())) {
        load();
      }
    },
  };
};
