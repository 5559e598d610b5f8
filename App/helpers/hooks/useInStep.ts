import type {Asked} from 'App/store/answer';
import {OUTDATED} from 'App/store/pages';
import {useEffect, useEffectEvent} from 'react';
import {useIsScreenInSight} from './useIsScreenInSight';

/**
 * Asks a question that nobody has asked yet, as soon as the screen is in sight. One that failed isn't asked
 * again by itself: that is up to a retry.
 */
export const useInStep = (
  {asked, answered}: Asked,
  question: string,
  ask: () => void,
  /** False while something that belongs to the question is still unknown. */
  isReady = true,
) => {
  const isInSight = useIsScreenInSight();
  const keepInStep = useEffectEvent(() => {
    if ((asked ?? answered) !== question) {
      ask();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another question is the reason, or that the answer is no longer true
  useEffect(() => {
    if (isInSight && isReady) {
      keepInStep();
    }
  }, [isInSight, isReady, question, answered === OUTDATED]);
};
