import {useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {openClaims} from 'App/navigation/openClaims';

/**
 * Opens the list of claims once the claim is sent, even if the user has gone back to an earlier
 * step.
 */
export const useLeaveSentClaim = (claimId: number) => {
  const isSent = useAppSelector(({claim}) => claim.sentId === claimId);
  useEffectWhenFocused(() => {
    if (isSent) {
      openClaims();
    }
  }, isSent);
  return isSent;
};
