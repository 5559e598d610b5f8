import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {claimActions, selectClaimData} from 'App/store/claim';
import {toClaimQuestion} from 'App/store/claim/state';
import {useFreshPages} from './useFreshPages';

/** What a claim that was sent is about. */
export const useClaimItems = (claimId: number) => {
  const dispatch = useAppDispatch();
  const {claimItems} = useAppSelector(state => selectClaimData(state, claimId));
  return useFreshPages(claimItems, {
    question: toClaimQuestion(),
    load: () => dispatch(claimActions.claimRequest(claimId)),
  });
};
