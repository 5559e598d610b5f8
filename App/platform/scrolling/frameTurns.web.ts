/** How long a page counts as scrolling after its last scroll event. */
const SCROLL_MS = 100;

let scrolledAt = Number.NEGATIVE_INFINITY;
const noteScroll = () => {
  scrolledAt = performance.now();
};
window.addEventListener('scroll', noteScroll, {capture: true, passive: true});

const waiting: (() => void)[] = [];
const {port1, port2} = new MessageChannel();
port1.onmessage = () => waiting.shift()?.();
const runNext = () => port2.postMessage(null);

// A hidden page gets no frames, so run the waiting work at once.
document.addEventListener('visibilitychange', () => waiting.forEach(runNext));

/**
 * Runs each slice of React's work in a frame of its own while a page scrolls. React renders large
 * changes in slices and schedules them with `setImmediate`, if it exists. Browsers don't have this
 * function. With React's fallback, they would run several slices before the next frame, so that
 * scrolling would freeze for up to 100 ms.
 */
const setImmediate = (run: () => void) => {
  waiting.push(run);
  if (!document.hidden && performance.now() - scrolledAt < SCROLL_MS) {
    requestAnimationFrame(runNext);
  } else {
    runNext();
  }
};
Object.assign(window, {setImmediate});
