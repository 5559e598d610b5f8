import type {
  handleMaskKeys as handleNatively,
  placeCaret as placeNatively,
  readCaret as readNatively,
  selectText as selectNatively,
} from './caret';

export const readCaret: typeof readNatively = ({currentTarget}) =>
  // `selectionEnd` is null for e-mail fields.
  (currentTarget as unknown as HTMLInputElement).selectionEnd ?? undefined;

/**
 * Waits until React has written the text, because this puts the caret at the end. A microtask still
 * runs before the user can press the next key.
 */
export const placeCaret: typeof placeNatively = (field, position) =>
  queueMicrotask(() => {
    const element = field as unknown as HTMLInputElement;
    // Only move the caret in the focused field. In Safari, this would otherwise focus a field that
    // the browser has autofilled.
    if (document.activeElement === element) {
      element.setSelectionRange(position, position);
    }
  });

export const selectText: typeof selectNatively = field => {
  const element = field as unknown as HTMLInputElement;
  // Safari would focus a field that the user has left.
  if (document.activeElement === element) {
    element.select();
  }
};

/** Moves the caret in front of the next digit, unless some text is selected. */
const moveToNextDigit = (field: HTMLInputElement) => {
  const {value, selectionStart: caret, selectionEnd} = field;
  if (caret === null || caret !== selectionEnd) {
    return;
  }
  const distance = value.slice(caret).search(/\d/);
  const position = distance === -1 ? caret : caret + distance;
  field.setSelectionRange(position, position);
};

/**
 * Handles two keys in masked fields. The Delete key removes the next digit and skips the mask's
 * other characters. Undo calls `undo`, because the browser can't undo text that the mask has
 * rewritten.
 */
export const handleMaskKeys: typeof handleNatively = undo => event => {
  const {key, code, ctrlKey, metaKey, shiftKey} = event.nativeEvent as unknown as KeyboardEvent;
  if (key === 'Delete') {
    moveToNextDigit(event.currentTarget as unknown as HTMLInputElement);
  } else if (undo && code === 'KeyZ' && (ctrlKey || metaKey) && !shiftKey) {
    event.preventDefault();
    undo();
  }
};
