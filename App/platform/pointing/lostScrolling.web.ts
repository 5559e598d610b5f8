import {findScrollParent} from './findScrollParent.web';

/** How far each key scrolls, in heights of what is scrolled. */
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

/** Where a mouse has left the focus: on the ground around the sheet that it opened, or on the tab that it chose. */
const LEFT_BY_MOUSE =
  '.pressed :is([data-testid="sheetBackdrop"], [role="tab"][aria-selected="true"])';

/** What scrolls in the uppermost page or sheet. A low sheet doesn't reach up to the middle. */
const findShown = () => {
  const findAt = (height: number) =>
    findScrollParent(document.elementFromPoint(innerWidth / 2, innerHeight * height), 'Y');
  return findAt(0.5) ?? findAt(0.75);
};

const scrollByKey = (event: KeyboardEvent) => {
  const {key, shiftKey, altKey, ctrlKey, metaKey, repeat} = event;
  const way = KEYS[shiftKey ? `Shift+${key}` : key];
  if (way && !altKey && !ctrlKey && !metaKey) {
    event.preventDefault();
    const shown = findShown();
    // A key that is held down would begin each smooth step anew.
    shown?.scrollBy({top: way * shown.clientHeight, behavior: repeat ? 'instant' : 'smooth'});
  }
};

/** Browsers scroll what surrounds the focus or the last click: on a new page that is a tab, or the page below. */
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

/** Else Space would press the focused backdrop or tab: close the sheet, or lead back to the page's top. */
const takeSpace = (event: KeyboardEvent) => {
  if (event.key === ' ' && (event.target as Element).matches(LEFT_BY_MOUSE)) {
    event.stopPropagation();
    scrollByKey(event);
  }
};

/** Beside the app, in a wide window, nothing scrolls. */
const takeLostWheel = ({target, ctrlKey, deltaY}: WheelEvent) => {
  if (target === document.documentElement && !ctrlKey) {
    findShown()?.scrollBy(0, deltaY);
  }
};

window.addEventListener('keydown', takeSpace, true);
window.addEventListener('keydown', takeLostKey);
window.addEventListener('wheel', takeLostWheel, {passive: true});
