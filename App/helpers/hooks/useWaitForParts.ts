import {TimeDelay} from 'App/config/TimeDelay';
import {useOnPullToRefresh} from 'App/platform/scrolling/pullToRefresh';
import {useEffect, useEffectEvent, useState} from 'react';
import {useIsScreenFocused} from './useIsScreenFocused';
import {useOnForeground} from './useOnForeground';

type PageState<Parts> = {
  isRendered: boolean;
  parts: Parts;
  /** Set when the user returns to the app. */
  hasReturned?: boolean;
};

/** Calls `onTimeout` once `isWaiting` has been true for 1.5 seconds. */
const useTimeLimit = (isWaiting: boolean, onTimeout: () => void) => {
  const handleTimeout = useEffectEvent(onTimeout);
  useEffect(() => {
    if (isWaiting) {
      const timer = setTimeout(() => handleTimeout(), TimeDelay.delay1500);
      return () => clearTimeout(timer);
    }
  }, [isWaiting]);
};

/** Whether the user has pulled to refresh and the page may still be reloading. */
const useIsRefreshing = () => {
  const [isRefreshing, setIsRefreshing] = useState(false);
  useOnPullToRefresh(() => setIsRefreshing(true));
  // The reloaded parts arrive a little after the pull-to-refresh, so wait for them.
  useTimeLimit(isRefreshing, () => setIsRefreshing(false));
  return isRefreshing;
};

/**
 * Delays a page until the separately loaded parts above its content have loaded, but not for long.
 * A part that loads later would move the content under the user's finger, so it appears only when
 * the user returns to the page or the app, or pulls to refresh. `isLoaded` says whether the content
 * is loaded, and `parts` whether each part is. Returns whether to render the page, followed by
 * whether to render each part.
 */
export const useWaitForParts = <Parts extends boolean[]>(isLoaded: boolean, ...parts: Parts) => {
  const isFocused = useIsScreenFocused();
  const [page, setPage] = useState<PageState<Parts>>({isRendered: false, parts});
  useOnForeground(() => setPage(last => ({...last, hasReturned: true})));
  const isRefreshing = useIsRefreshing();
  const isRendered = isLoaded && (page.isRendered || parts.every(Boolean));

  // A new part moves the content, so it must not appear while the user is reading the page.
  const isInUse = isLoaded && page.isRendered && isFocused;
  const canPartsAppear = !isInUse || page.hasReturned || isRefreshing;
  const visibleParts = parts.map((isPartLoaded, index) => {
    // A part that is already visible stays while it reloads.
    const isVisible = page.isRendered && page.parts[index];
    return isVisible || (isPartLoaded && canPartsAppear);
  }) as Parts;

  const hasChanged =
    isRendered !== page.isRendered ||
    visibleParts.some((isVisible, index) => isVisible !== page.parts[index]);
  if (hasChanged || page.hasReturned) {
    // Leave out `hasReturned`, which resets it.
    setPage({isRendered, parts: visibleParts});
  }

  // After the time limit, render the page without the missing parts. A hidden page has no limit,
  // because the user isn't waiting for it.
  const isWaitingForParts = isLoaded && !isRendered && isFocused;
  useTimeLimit(isWaitingForParts, () => setPage(last => ({isRendered: true, parts: last.parts})));

  return [isRendered, ...visibleParts] as const;
};
