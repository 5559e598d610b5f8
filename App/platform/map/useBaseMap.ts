import {useEffect, useEffectEvent, useState} from 'react';
import {getBaseMap} from './baseMap';
import type {MapCanvasProps} from './mapProps';

/**
 * Returns the base map for light or dark mode. Undefined until the map and the library have loaded.
 * `getReady` loads what the library needs in addition, such as its web worker in browsers.
 */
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
