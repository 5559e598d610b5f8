import {TimeDelay} from 'App/config/TimeDelay';
import {useOnPullToRefresh} from 'App/platform/scrolling/pullToRefresh';
import {useEffect, useState} from 'react';
import {useIsScreenFocused} from './useIsScreenFocused';
import {useOnForeground} from './useOnForeground';

type PageState<Parts> = {
  isRendered: boolean;
  parts: Parts;
  /** Set when the user returns to the app. */
  hasReturned?: boolean;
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
  const [isRefreshing, setIsRefreshing] = useState(false);
  const isRendered = isLoaded && (page.isRendered || parts.every(Boolean));
  const isTooLate = isLoaded && page.isRendered && isFocused && !page.hasReturned && !isRefreshing;
  // Parts that are visible stay while they reload.
  const visibleParts = parts.map(
    (part, index) => (page.isRendered && page.parts[index]) || (part && !isTooLate),
  ) as Parts;
  // Remember what is rendered now. This also resets `hasReturned`.
  if (
    isRendered !== page.isRendered ||
    page.hasReturned ||
    visibleParts.some((part, index) => part !== page.parts[index])
  ) {
    setPage({isRendered, parts: visibleParts});
  }
  useOnForeground(() => setPage(last => ({...last, hasReturned: true})));
  useOnPullToRefresh(() => setIsRefreshing(true));
  useEffect(() => {
    if (isRefreshing) {
      // Wait for a moment, because the reloaded parts arrive a little after the pull-to-refresh.
      const timer = setTimeout(setIsRefreshing, TimeDelay.delay1500, false);
      return () => clearTimeout(timer);
    }
  }, [isRefreshing]);
  // A hidden page doesn't need to appear, so the time limit applies only while the page is focused.
  const isWaiting = isLoaded && !isRendered && isFocused;
  useEffect(() => {
    if (isWaiting) {
      const timer = setTimeout(
        () => setPage(({parts}) => ({isRendered: true, parts})),
        TimeDelay.delay1500,
      );
      return () => clearTimeout(timer);
    }
  }, [isWaiting]);
  return [isRendered, ...visibleParts] as const;
};
