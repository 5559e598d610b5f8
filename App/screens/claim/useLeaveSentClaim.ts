import {useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {openClaims} from 'App/navigation/openClaims';

/** Once a claim was sent, its steps give way to the list, also for whoever was on his way back through them. */
export const useLeaveSentClaim = (claimId: number) => {
  const isSent = useAppSelector(({claim}) => claim.sentId === claimId);
  useEffectWhenFocused(() => {
    if (isSent) {
      openClaims();
    }
  }, isSent);
  return isSent;
};
