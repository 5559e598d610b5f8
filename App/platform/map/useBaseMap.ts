import {useEffect, useEffectEvent, useState} from 'react';
import {getBaseMap} from './baseMap';
import type {MapCanvasProps} from './mapProps';

/** The map under the markers, by day or by night, as soon as the library is ready to draw it. */
export const useBaseMap = (
  {start, isDarkMode, serverKey, onFail}: MapCanvasProps,
  getReady?: () => Promise<void>,
) => {
  const [style, setStyle] = useState<Awaited<ReturnType<typeof getBaseMap>>>();
  const load = useEffectEvent(async (isDark: boolean, signal: AbortSignal) => {
    try {
      const [loaded] = await Promise.all([getBaseMap(start, isDark, serverKey), getReady?.()]);
      if (!signal.aborted) {
        setStyle(loaded);
      }
    } catch {
      if (!signal.aborted) {
        onFail();
      }
    }
  });
  useEffect(() => {
    const controller = new AbortController();
    load(isDarkMode, controller.signal);
    return () => controller.abort();
  }, [isDarkMode]);
  return style;
};
