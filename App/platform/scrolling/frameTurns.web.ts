/** A page that has scrolled this lately scrolls on. */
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

// A hidden page gets no frames, and yet goes on.
document.addEventListener('visibilitychange', () => waiting.forEach(runNext));

/**
 * React draws large changes in slices, and hands each to `setImmediate` where there is one. Browsers have
 * none, and let React's own way go before the frames of a page that scrolls: it would stand still for up
 * to a tenth of a second. Here each slice waits for a frame then.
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
