/** A page counts as scrolling until this long after its last scroll event. */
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

// A hidden page gets no frames: the slices that wait for one run at once.
document.addEventListener('visibilitychange', () => waiting.forEach(runNext));

/**
 * React draws large changes in slices, and hands each to `setImmediate` where there is one. Browsers have
 * none, and run what React uses instead before the frames of a page that scrolls: the page would stand still
 * for up to a tenth of a second. So here each slice waits for a frame while a page scrolls.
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
