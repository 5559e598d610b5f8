import {rememberPress} from 'App/navigation/rememberPage';
import {stuffActions} from 'App/store/stuff';
import type {HandlerStore} from './handlerProps';

/**
 * Leads on to a claim once it was created. That takes a while: whoever has gone elsewhere meanwhile stays
 * there, and finds the draft in his list.
 */
export const openClaimStep = (
  navigateTo: 'ClaimOrdersStep' | 'ClaimItemsStep',
  {dispatch}: HandlerStore,
  params?: {tabName: string},
) => {
  // Only one is created at a time.
  const isHere = rememberPress('claim');
  return (claimId: number) => {
    if (isHere()) {
      dispatch(stuffActions.navigateAction({navigateTo, navigateParams: {claimId, ...params}}));
    }
  };
};
