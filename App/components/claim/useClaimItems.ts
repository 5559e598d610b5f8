/*
 * Gives the paged list of one claim's items, read from the store and refreshed on opening.
 */
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {claimActions, selectClaimData} from 'App/store/claim';
import {toClaimQueryKey} from 'App/store/claim/state';
import {useFreshPagedList} from './useFreshPagedList';

export const useClaimItems = (claimId: number) => {
  const dispatch = useAppDispatch();
  const {claimItems} = useAppSelector(state => selectClaimData(state, claimId));
  return useFreshPagedList(claimItems, {
    queryKey: toClaimQueryKey(),
    // Takes no page: whichever one the list wants, the same claim request is sent.
    load: () => dispatch(claimActions.claimRequest(claimId)),
  });
};
