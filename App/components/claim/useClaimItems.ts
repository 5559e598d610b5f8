import {usePages} from 'App/components/itemList/usePages';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {claimActions, selectClaimData} from 'App/store/claim';
import {toClaimQuestion} from 'App/store/claim/state';

/** What a claim that was sent is about. */
export const useClaimItems = (claimId: number) => {
  const dispatch = useAppDispatch();
  const {claimItems} = useAppSelector(state => selectClaimData(state, claimId));
  return usePages(claimItems, {
    question: toClaimQuestion(),
    load: () => dispatch(claimActions.claimRequest(claimId)),
  });
};
