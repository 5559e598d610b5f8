import {TimeDelay} from 'App/config/TimeDelay';
import {minBy} from 'es-toolkit/array/minBy';

/**
 * Elements that can get the focus after the focused element has disappeared. Text fields can't,
 * because they would open the keyboard on a phone.
 */
const BUTTONS = 'button, a, [tabindex="0"]';

/** The last focused element outside sheets, and its position. */
let lastFocused: {element: HTMLElement; box: DOMRect} | undefined;

/** Identifies the current page by its entry in the browser's history. */
const getPage = (): unknown => window.history.state?.place;
let page = getPage();

const isFocusable = (element: Element) =>
  element.getClientRects().length > 0 && !element.closest(':disabled, [inert]');

/** Focuses the element, unless the user works with a finger or a mouse. */
const focus = (element?: HTMLElement) => {
  if (!document.body.matches('.pressed')) {
    element?.focus({preventScroll: true});
  }
};

/** Focuses the button nearest to the position of a lost element. */
const focusNearest = ({x, y, width, height}: DOMRect) => {
  const getDistance = (button: HTMLElement) => {
    const box = button.getBoundingClientRect();
    const horizontal = box.x + box.width / 2 - x - width / 2;
    const vertical = box.y + box.height / 2 - y - height / 2;
    // The element that has replaced the lost one is usually on the same line, so vertical distance
    // counts four times.
    return Math.round(Math.hypot(horizontal, 4 * vertical));
  };
  // If two buttons are equally near, choose the later one. When an item is now in the cart, this is
  // the button that adds one more, not the one that removes it.
  const buttons = [...document.querySelectorAll<HTMLElement>(BUTTONS)].reverse();
  focus(minBy(buttons.filter(isFocusable), getDistance));
};

/** If nothing has the focus, returns it to the last focused element or to the nearest button. */
const recoverFocus = () => {
  const hasFocus = document.activeElement !== document.body;
  const isOtherPage = getPage() !== page;
  if (!lastFocused || hasFocus || isOtherPage) {
    return;
  }
  const {element, box} = lastFocused;
  if (isFocusable(element)) {
    focus(element);
  } else if (element.isConnected && element.matches(':disabled')) {
    // A button that sends a request is disabled until the response arrives. Try again later.
    setTimeout(recoverFocus, TimeDelay.delay200);
  } else {
    focusNearest(box);
  }
};

/**
 * When a list removes the focused row, it reuses the element for a row far below. The next row has
 * moved up to the old position, so focus that one.
 */
const rowObserver = new MutationObserver(([change]) => {
  const row = change?.target as HTMLElement;
  const hasNext = row.parentElement?.querySelector(`:scope > [data-row="${change?.oldValue}"]`);
  if (lastFocused && hasNext && row.getBoundingClientRect().top > window.innerHeight) {
    focusNearest(lastFocused.box);
  }
});

const rememberFocused = (element: HTMLElement) => {
  if (element.closest('#root')) {
    lastFocused = {element, box: element.getBoundingClientRect()};
  }
};

/** Not all browsers fire `focusout` when the focused element is removed. */
const removalObserver = new MutationObserver(() => {
  if (document.activeElement === document.body) {
    removalObserver.disconnect();
    setTimeout(recoverFocus, TimeDelay.delay200);
  }
});

const handleFocusIn = ({target}: FocusEvent) => {
  const element = target as HTMLElement;
  rememberFocused(element);
  removalObserver.observe(document.body, {childList: true, subtree: true});
  page = getPage();
  rowObserver.disconnect();
  const row = element.closest('[data-row]');
  if (row) {
    rowObserver.observe(row, {attributeFilter: ['data-row'], attributeOldValue: true});
  }
};

/**
 * Recovers the focus if the focused element has disappeared, or has been disabled or covered.
 * Checks this twice, because it may happen before the element loses the focus, or shortly after.
 */
const handleFocusOut = ({target, relatedTarget}: FocusEvent) => {
  const element = target as HTMLElement;
  removalObserver.disconnect();
  rememberFocused(element);
  if (relatedTarget) {
    return;
  }
  const wasLost = !isFocusable(element);
  // Wait, because a disappearing element stays on the page for a moment. Also, if the user returns
  // to a page, `focusRestorer.web.ts` must be able to restore the page's old focus first.
  setTimeout(() => {
    if (wasLost || !isFocusable(element)) {
      recoverFocus();
    }
  }, TimeDelay.delay200);
};

/**
 * If a pressed button shows content that pushes the button itself off the screen, focuses the
 * element that is now in its place.
 */
const handleKeyDown = ({key, target}: KeyboardEvent) => {
  const element = target as HTMLElement;
  if ((key === 'Enter' || key === ' ') && element.matches(BUTTONS)) {
    // Update the stored position, because the page may have scrolled since the button got the
    // focus.
    rememberFocused(element);
    const box = element.getBoundingClientRect();
    setTimeout(() => {
      const isPushedOut = element.getBoundingClientRect().top > window.innerHeight;
      if (isPushedOut && document.activeElement === element) {
        focusNearest(box);
      }
    }, TimeDelay.delay200);
  }
};

document.addEventListener('keydown', handleKeyDown, true);
document.addEventListener('focusin', handleFocusIn);
document.addEventListener('focusout', handleFocusOut);
