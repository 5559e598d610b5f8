import type {Claim} from 'App/api/records/claim';
import {Constants} from 'App/config/Constants';
import {type ActionsOf, createReducer} from './actions';
import {ALL_CLAIMS, claimListActions, claimListHandlers} from './claim/claims';
import {claimDraftActions, claimDraftHandlers} from './claim/draft';
import {type ClaimData, type ClaimState, INITIAL_STATE, NEW_CLAIM} from './claim/state';
import type {Pages} from './pages';
import type {RootState} from './rootReducer';
import {forgetUser, type SignOut} from './signOut';

export const claimActions = {...claimListActions, ...claimDraftActions};

export const reducer = createReducer<ClaimState, ActionsOf<typeof claimActions> | SignOut>(
  INITIAL_STATE,
  {...forgetUser(INITIAL_STATE), ...claimListHandlers, ...claimDraftHandlers},
);

/** The claims of a status tab. */
export const selectClaimPages = ({claim}: RootState, tab = ALL_CLAIMS): Pages<Claim> =>
  claim.claimLists[tab] ?? Constants.object;

/** As the lists show it, whichever has it. */
export const selectClaim = ({claim}: RootState, claimId: number): Claim | undefined =>
  Object.values(claim.claimLists)
    .flatMap(({items = []}) => items)
    .find(({id}) => id === claimId);

export const selectClaimData = ({claim}: RootState, claimId: number): ClaimData =>
  claim.claims[claimId] ?? NEW_CLAIM;
