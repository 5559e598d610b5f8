import {getInstance} from './navigationHandle';

/** Opens the list of claims and closes the pages of a finished claim, such as its refund form. */
export const openClaims = () =>
  getInstance()?.replaceDone(name => /Claim|Refund|PinCode/.test(name), 'ClaimList');
