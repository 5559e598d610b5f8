import type {
  guideKeys as guideNatively,
  placeCaret as placeNatively,
  readCaret as readNatively,
} from './caret';

export const readCaret: typeof readNatively = ({currentTarget}) =>
  // An e-mail's field doesn't tell.
  (currentTarget as unknown as HTMLInputElement).selectionEnd ?? undefined;

/** React writes the text right after the edit, which moves the caret to its end; the next key comes later. */
export const placeCaret: typeof placeNatively = (field, position) =>
  queueMicrotask(() => {
    const element = field as unknown as HTMLInputElement;
    // Safari would give the focus to one that the browser has filled in.
    if (document.activeElement === element) {
      element.setSelectionRange(position, position);
    }
  });

/**
 * In a field with a mask "Delete" means the next digit, whatever stands before it. Where the mask writes the text anew, the
 * browser has nothing to undo.
 */
export const guideKeys: typeof guideNatively = undo => event => {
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
