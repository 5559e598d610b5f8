import {getPageKey} from 'App/navigation/navigationHandle';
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
  const page = getPageKey();
  return (claimId: number) => {
    if (page === getPageKey()) {
      dispatch(stuffActions.navigateAction({navigateTo, navigateParams: {claimId, ...params}}));
    }
  };
};
