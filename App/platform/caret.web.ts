import type {
  handleMaskKeys as guideNatively,
  placeCaret as placeNatively,
  readCaret as readNatively,
} from './caret';

export const readCaret: typeof readNatively = ({currentTarget}) =>
  // For an e-mail field browsers have no `selectionEnd`.
  (currentTarget as unknown as HTMLInputElement).selectionEnd ?? undefined;

/** Waits until React has written the text, which moves the caret to its end, but not until the next key is pressed. */
export const placeCaret: typeof placeNatively = (field, position) =>
  queueMicrotask(() => {
    const element = field as unknown as HTMLInputElement;
    // In Safari this would focus a field that the browser has filled in.
    if (document.activeElement === element) {
      element.setSelectionRange(position, position);
    }
  });

/**
 * In a field with a mask "Delete" means the next digit, whatever stands before it. Where the mask writes the text anew, the
 * browser has nothing to undo.
 */
export const handleMaskKeys: typeof guideNatively = undo => event => {
  const {key, code, ctrlKey, metaKey, shiftKey} = event.nativeEvent as unknown as KeyboardEvent;
  const field = event.currentTarget as unknown as HTMLInputElement;
  const {value, selectionStart, selectionEnd} = field;
  if (key === 'Delete' && selectionStart !== null && selectionStart === selectionEnd) {
    const position = selectionStart + Math.max(0, value.slice(selectionStart).search(/\d/));
    field.setSelectionRange(position, position);
  } else if (undo && code === 'KeyZ' && (ctrlKey || metaKey) && !shiftKey) {
    event.preventDefault();
    undo();
  }
};
