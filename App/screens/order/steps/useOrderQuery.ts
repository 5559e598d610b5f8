import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {selectIsCheckoutOver} from 'App/store/order/totals';
import type {QueryStatus} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import type {UnknownAction} from 'redux';

/**
 * Loads data of the checkout, and reloads it when the request changes. The request is undefined
 * while a value that it needs is unknown.
 */
export const useOrderQuery = <Request extends {queryKey: string}>(
  selectQuery: (state: RootState) => QueryStatus,
  selectRequest: (state: RootState) => Request | undefined,
  toAction: (request: Request) => UnknownAction,
  isNeeded = true,
) => {
  const {dispatch, getState} = useAppStore();
  const request = useAppSelector(selectRequest);
  const load = () => {
    if (request) {
      dispatch(toAction(request));
    }
  };
  const {isCurrent, isLoading, hasFailed} = useQuery(
    useAppSelector(selectQuery),
    request?.queryKey ?? '',
    load,
    isNeeded && !!request,
  );
  return {
    request,
    isCurrent: !!request && isCurrent,
    isLoading,
    hasFailed,
    load,
    /**
     * Reloads the data, which may have changed elsewhere. Several calls at once send only one
     * request.
     */
    refresh: () => {
      // Once the order is being placed, the cart no longer matches it, so keep the order's last
      // sum.
      if (!selectIsCheckoutOver(getState())) {
        load();
      }
    },
  };
};
