import {rememberPress} from 'App/navigation/rememberPage';
import {stuffActions} from 'App/store/stuff';
import type {HandlerStore} from './handlerProps';

/**
 * Returns a callback that opens a new claim once the server has created it. If the user has left
 * the page by then, the claim doesn't open. They find the draft in their list of claims.
 */
export const createClaimOpener = (
  navigateTo: 'ClaimOrdersStep' | 'ClaimItemsStep',
  {dispatch}: HandlerStore,
  params?: {tabName: string},
) => {
  // While a claim is being created, further presses are ignored. Give all presses the same key, so
  // that a further press doesn't keep the claim from opening.
  const isHere = rememberPress('claim');
  return (claimId: number) => {
    if (isHere()) {
      dispatch(stuffActions.navigateAction({navigateTo, navigateParams: {claimId, ...params}}));
    }
  };
};
