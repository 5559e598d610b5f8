import {getInstance} from './navigationHandle';

/** In place of the pages of a claim that is done with. */
export const openClaims = () =>
  getInstance()?.replaceDone(name => /Claim|Refund|PinCode/.test(name), 'ClaimList');
