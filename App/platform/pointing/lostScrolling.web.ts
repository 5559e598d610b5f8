import {findScrollParent} from './findScrollParent.web';

/** How far each key scrolls, as a multiple of the scrolled element's height. */
const KEYS: Record<string, number> = {
  ' ': 0.875,
  'Shift+ ': -0.875,
  PageDown: 0.875,
  PageUp: -0.875,
  ArrowDown: 0.06,
  ArrowUp: -0.06,
  End: 1e6,
  Home: -1e6,
};

const HAS_OWN_KEYS = 'input, textarea, select, video, [role="slider"], dialog *';

/** After a mouse click, the focus is on the backdrop of the opened sheet or on the selected tab. */
const FOCUSED_BY_MOUSE =
  '.pressed :is([data-testid="sheetBackdrop"], [role="tab"][aria-selected="true"])';

/**
 * Returns the scrollable element of the topmost page or sheet. A low sheet doesn't reach the middle
 * of the screen, so this also looks further down.
 */
const findVisibleScrollable = () => {
  const findAt = (height: number) =>
    findScrollParent(document.elementFromPoint(innerWidth / 2, innerHeight * height), 'Y');
  return findAt(0.5) ?? findAt(0.75);
};

const scrollByKey = (event: KeyboardEvent) => {
  const {key, shiftKey, altKey, ctrlKey, metaKey, repeat} = event;
  const distance = KEYS[shiftKey ? `Shift+${key}` : key];
  if (distance && !altKey && !ctrlKey && !metaKey) {
    event.preventDefault();
    const scrollable = findVisibleScrollable();
    // Scroll without an animation while a key is held down. Otherwise, each event would restart the
    // smooth scrolling.
    scrollable?.scrollBy({
      top: distance * scrollable.clientHeight,
      behavior: repeat ? 'instant' : 'smooth',
    });
  }
};

/**
 * Scrolls the visible page if the browser wouldn't. Browsers scroll the content around the focus or
 * the last click. After a page has opened, both may still be in the tab bar or the page underneath.
 */
const takeLostKey = (event: KeyboardEvent) => {
  const focused = event.target as Element;
  if (
    !event.defaultPrevented &&
    !focused.matches(HAS_OWN_KEYS) &&
    !findScrollParent(focused, 'Y')
  ) {
    scrollByKey(event);
  }
};

/**
 * Stops the space key from pressing the backdrop or tab that a mouse click has focused. This would
 * close the sheet or return to the top of the page.
 */
const takeSpace = (event: KeyboardEvent) => {
  if (event.key === ' ' && (event.target as Element).matches(FOCUSED_BY_MOUSE)) {
    event.stopPropagation();
    scrollByKey(event);
  }
};

/**
 * In a wide window, the wheel does nothing next to the app. This scrolls the visible page instead.
 */
const takeLostWheel = ({target, ctrlKey, deltaY}: WheelEvent) => {
  if (target === document.documentElement && !ctrlKey) {
    findVisibleScrollable()?.scrollBy(0, deltaY);
  }
};

window.addEventListener('keydown', takeSpace, true);
window.addEventListener('keydown', takeLostKey);
window.addEventListener('wheel', takeLostWheel, {passive: true});
