import {rememberPress} from 'App/navigation/rememberPage';
import {stuffActions} from 'App/store/stuff';
import type {HandlerStore} from './handlerProps';

/**
 * Returns a callback that opens a new claim once the server has created it. If the user has left
 * the page by then, the claim doesn't open. They find the draft in their list of claims.
 */
export const openClaimStep = (
  navigateTo: 'ClaimOrdersStep' | 'ClaimItemsStep',
  {dispatch}: HandlerStore,
  params?: {tabName: string},
) => {
  // Use the same key for every press. Only one claim is created at a time, and it must open even if
  // the user has pressed again.
  const isHere = rememberPress('claim');
  return (claimId: number) => {
    if (isHere()) {
      dispatch(stuffActions.navigateAction({navigateTo, navigateParams: {claimId, ...params}}));
    }
  };
};
