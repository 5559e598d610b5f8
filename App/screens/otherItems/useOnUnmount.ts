import {useEffect, useEffectEvent} from 'react';

/** Runs once the list has been closed. */
export const useOnUnmount = (report: () => void) => {
  const reportLatest = useEffectEvent(report);
  useEffect(() => () => reportLatest(), []);
};
