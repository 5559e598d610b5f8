import {useEffect, useEffectEvent} from 'react';

/** Runs once the list has been closed. */
export const useReportClosing = (report: () => void) => {
  const reportLatest = useEffectEvent(report);
  useEffect(() => () => reportLatest(), []);
};
