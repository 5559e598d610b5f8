import {useEffect, useEffectEvent, useState} from 'react';
import {getBaseMap} from './baseMap';
import type {MapCanvasProps} from './mapProps';

/** The map under the markers, by day or by night. */
export const useBaseMap = ({start, isDarkMode, serverKey, onFail}: MapCanvasProps) => {
  const [style, setStyle] = useState<Awaited<ReturnType<typeof getBaseMap>>>();
  const load = useEffectEvent(async (isDark: boolean, signal: AbortSignal) => {
    try {
      const loaded = await getBaseMap(start, isDark, serverKey);
      if (!signal.aborted) {
        setStyle(loaded);
      }
    } catch {
      onFail();
    }
  });
  useEffect(() => {
    const controller = new AbortController();
    load(isDarkMode, controller.signal);
    return () => controller.abort();
  }, [isDarkMode]);
  return style;
};
