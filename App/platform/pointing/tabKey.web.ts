const getRowIndex = (row: Element) => Number((row as HTMLElement).dataset.row);

/** Puts the rows of a list into the order in which the user sees them. */
const sortRows = (list: Element) => {
  // Older browsers only have `insertBefore`, which loses a row's scroll position and focus.
  const move = list.moveBefore ?? list.insertBefore;
  const focused = document.activeElement as HTMLElement | null;
  const sortedRows = [...list.children].sort((a, b) => getRowIndex(a) - getRowIndex(b));
  for (const [i, row] of sortedRows.entries()) {
    const next = list.children[i];
    if (next && next !== row) {
      move.call(list, row, next);
    }
  }
  focused?.focus({preventScroll: true});
};

/** Scrolls the focused element into view. Browsers don't do this if an edge of it is visible. */
const showFocused = () =>
  document.activeElement?.scrollIntoView({block: 'nearest', inline: 'nearest'});

let isTab = false;
/** Element that the Tab key has focused. Null after the next key press. */
let tabTarget: HTMLElement | null = null;

/**
 * Sorts the rows of all lists before the Tab key moves the focus. The key follows the order of the
 * document, but lists reuse the elements of old rows for new ones.
 */
const handleKeyDown = ({key}: KeyboardEvent) => {
  // If the Tab key moves the focus, `handleFocusIn` sets the new target.
  tabTarget = null;
  isTab = key === 'Tab';
  if (isTab) {
    const rows = [...document.querySelectorAll('[data-row]:not([inert] *)')];
    for (const list of new Set(rows.map(row => row.parentElement as Element))) {
      sortRows(list);
    }
    // Wait until the key has moved the focus.
    setTimeout(showFocused);
  }
};

const handleFocusIn = ({target}: FocusEvent) => {
  if (isTab) {
    tabTarget = target as HTMLElement;
  }
};

/**
 * Focuses the element again after a scrolling list has blurred it. The list does this because it
 * mistakes the scrolling for a drag with a finger.
 */
const handleFocusOut = ({target, relatedTarget}: FocusEvent) => {
  if (target === tabTarget && !relatedTarget && !document.body.matches('.pressed')) {
    queueMicrotask(() => tabTarget?.focus({preventScroll: true}));
  }
};

window.addEventListener('keydown', handleKeyDown, true);
document.addEventListener('focusin', handleFocusIn);
document.addEventListener('focusout', handleFocusOut);
