import {rememberPress} from 'App/navigation/rememberPage';
import {stuffActions} from 'App/store/stuff';
import type {HandlerStore} from './handlerProps';

/**
 * Returns a callback that opens a new claim. Creating one takes a while. If the user has left the
 * page by then, they stay where they are and find the draft in their list of claims.
 */
export const openClaimStep = (
  navigateTo: 'ClaimOrdersStep' | 'ClaimItemsStep',
  {dispatch}: HandlerStore,
  params?: {tabName: string},
) => {
  // Only one claim is created at a time, so a second press must not keep the first one from
  // opening.
  const isHere = rememberPress('claim');
  return (claimId: number) => {
    if (isHere()) {
      dispatch(stuffActions.navigateAction({navigateTo, navigateParams: {claimId, ...params}}));
    }
  };
};
