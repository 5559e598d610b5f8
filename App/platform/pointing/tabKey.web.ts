const getPlace = (row: Element) => Number((row as HTMLElement).dataset.row);

const sortRows = (list: Element) => {
  // Older browsers know only `insertBefore`, which loses a row's scroll position and its focus.
  const move = list.moveBefore ?? list.insertBefore;
  const focused = document.activeElement as HTMLElement | null;
  for (const [i, row] of [...list.children].sort((a, b) => getPlace(a) - getPlace(b)).entries()) {
    const next = list.children[i];
    if (next && next !== row) {
      move.call(list, row, next);
    }
  }
  focused?.focus({preventScroll: true});
};

/** Browsers don't scroll to an element of which an edge is in sight. */
const showFocused = () =>
  document.activeElement?.scrollIntoView({block: 'nearest', inline: 'nearest'});

let isTab = false;
/** What the Tab key has led to, until another key is pressed. */
let reached: HTMLElement | null = null;

/** The Tab key follows the document's order, but lists reuse old rows' elements for new rows: so rows are sorted. */
const press = ({key}: KeyboardEvent) => {
  reached = null;
  isTab = key === 'Tab';
  if (isTab) {
    const rows = [...document.querySelectorAll('[data-row]:not([inert] *)')];
    for (const list of new Set(rows.map(row => row.parentElement as Element))) {
      sortRows(list);
    }
    setTimeout(showFocused);
  }
};

const arrive = ({target}: FocusEvent) => {
  if (isTab) {
    reached = target as HTMLElement;
  }
};

/** A list that scrolls takes the focus from a field, as if a finger had dragged the list: the field gets it back. */
const keepReached = ({target, relatedTarget}: FocusEvent) => {
  if (target === reached && !relatedTarget && !document.body.matches('.pressed')) {
    queueMicrotask(() => reached?.focus({preventScroll: true}));
  }
};

window.addEventListener('keydown', press, true);
document.addEventListener('focusin', arrive);
document.addEventListener('focusout', keepReached);
