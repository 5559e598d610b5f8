import type {takeFocus as takeNativeFocus} from './takeFocus';

/** Moves the keyboard focus to the element. Returns a function that moves it back. */
export const takeFocus: typeof takeNativeFocus = view => {
  const before = document.activeElement;
  // Don't move the focus for users of a mouse or a finger.
  if (!(before instanceof HTMLElement) || !before.matches(':focus-visible')) {
    return () => undefined;
  }
  (view as unknown as HTMLElement | null)?.focus({preventScroll: true});
  return () => before.focus({preventScroll: true});
};
