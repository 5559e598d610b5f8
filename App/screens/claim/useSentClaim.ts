import {useAppSelector} from 'App/helpers/hooks/store';
import {useWhenInSight} from 'App/helpers/hooks/useWhenInSight';
import {openClaims} from 'App/navigation/openClaims';

/** Once a claim was sent, its steps give way to the list, also for whoever was on his way back through them. */
export const useSentClaim = (claimId: number) => {
  const isSent = useAppSelector(({claim}) => claim.sentId === claimId);
  useWhenInSight(() => {
    if (isSent) {
      openClaims();
    }
  }, isSent);
  return isSent;
};
