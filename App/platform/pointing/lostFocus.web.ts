import {TimeDelay} from 'App/config/TimeDelay';
import {minBy} from 'es-toolkit/array/minBy';

/** No text fields: they would bring up a phone's keyboard. */
const BUTTONS = 'button, a, [tabindex="0"]';

/** The last element outside sheets that had the focus, and where it was. */
let last: {element: HTMLElement; box: DOMRect} | undefined;

/** Another page is another entry of the browser's history. */
const getPage = (): unknown => window.history.state?.place;
let page = getPage();

const isInReach = (element: Element) =>
  element.getClientRects().length > 0 && !element.closest(':disabled, [inert]');

/** Whoever uses a finger or a mouse needs no focus. */
const focus = (element?: HTMLElement) => {
  if (!document.body.matches('.pressed')) {
    element?.focus({preventScroll: true});
  }
};

const focusNearest = ({x, y, width, height}: DOMRect) => {
  const getDistance = (button: HTMLElement) => {
    const box = button.getBoundingClientRect();
    const aside = box.x + box.width / 2 - x - width / 2;
    const above = box.y + box.height / 2 - y - height / 2;
    // What has taken the element's place stands in the same line: distance up or down counts four times.
    return Math.round(Math.hypot(aside, 4 * above));
  };
  // Of two equally near buttons the later one wins: once goods are in the cart, the one for more of them, not for less.
  const buttons = [...document.querySelectorAll<HTMLElement>(BUTTONS)].reverse();
  focus(minBy(buttons.filter(isInReach), getDistance));
};

const recover = () => {
  if (!last || document.activeElement !== document.body || getPage() !== page) {
    return;
  }
  const {element, box} = last;
  if (isInReach(element)) {
    focus(element);
  } else if (element.isConnected && element.matches(':disabled')) {
    // A button that sends a request is enabled again after the answer.
    setTimeout(recover, TimeDelay.delay200);
  } else {
    focusNearest(box);
  }
};

/**
 * When an entry is removed, its list reuses the row, with the focus in it, for an entry far below. The next entry
 * moves up to the old place, and gets the focus.
 */
const rows = new MutationObserver(([change]) => {
  const row = change?.target as HTMLElement;
  const hasNext = row.parentElement?.querySelector(`:scope > [data-row="${change?.oldValue}"]`);
  if (last && hasNext && row.getBoundingClientRect().top > window.innerHeight) {
    focusNearest(last.box);
  }
});

const note = (element: HTMLElement) => {
  if (element.closest('#root')) {
    last = {element, box: element.getBoundingClientRect()};
  }
};

/** Not all browsers tell by `focusout` that the focus has gone together with its element. */
const removals = new MutationObserver(() => {
  if (document.activeElement === document.body) {
    removals.disconnect();
    setTimeout(recover, TimeDelay.delay200);
  }
});

const arrive = ({target}: FocusEvent) => {
  const element = target as HTMLElement;
  note(element);
  removals.observe(document.body, {childList: true, subtree: true});
  page = getPage();
  rows.disconnect();
  const row = element.closest('[data-row]');
  if (row) {
    rows.observe(row, {attributeFilter: ['data-row'], attributeOldValue: true});
  }
};

/** What has the keyboard's focus may vanish, or be covered: the focus goes on to what lies nearest. */
const leave = ({target, relatedTarget}: FocusEvent) => {
  const element = target as HTMLElement;
  removals.disconnect();
  note(element);
  if (relatedTarget) {
    return;
  }
  const wasInReach = isInReach(element);
  // What vanishes is still there for a moment, and `focusRestorer.web.ts` gives a page that comes back its old focus: that
  // comes first.
  setTimeout(() => {
    if (!wasInReach || !isInReach(element)) {
      recover();
    }
  }, TimeDelay.delay200);
};

/** What a button shows may push the button itself out of sight: the focus goes on to what has come there. */
const stay = ({key, target}: KeyboardEvent) => {
  const element = target as HTMLElement;
  if ((key === 'Enter' || key === ' ') && element.matches(BUTTONS)) {
    // The page may have scrolled since it got the focus.
    note(element);
    const box = element.getBoundingClientRect();
    setTimeout(() => {
      const isPushedOut = element.getBoundingClientRect().top > window.innerHeight;
      if (isPushedOut && document.activeElement === element) {
        focusNearest(box);
      }
    }, TimeDelay.delay200);
  }
};

document.addEventListener('keydown', stay, true);
document.addEventListener('focusin', arrive);
document.addEventListener('focusout', leave);
