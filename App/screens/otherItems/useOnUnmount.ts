import {useEffect, useEffectEvent} from 'react';

/** Calls the latest `report` when the component unmounts. */
export const useOnUnmount = (report: () => void) => {
  const reportLatest = useEffectEvent(report);
  useEffect(() => () => reportLatest(), []);
};
