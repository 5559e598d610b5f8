import type {keepCaret as keepNatively} from './caret';

/** A browser moves the caret to the end when a mask changes the text, also after an edit in its middle. */
export const keepCaret: typeof keepNatively = (field, text) => {
  const element = field as unknown as HTMLInputElement | null;
  const distanceToEnd = text.length - (element?.selectionEnd ?? text.length);
  if (element && distanceToEnd > 0) {
    requestAnimationFrame(() => {
      const position = Math.max(0, element.value.length - distanceToEnd);
      element.setSelectionRange(position, position);
    });
  }
};
