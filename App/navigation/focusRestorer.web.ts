import type {focusRestorer as nativeFocusRestorer} from './focusRestorer';

/**
 * Elements that get the focus back: those that were focused with the keyboard. Text fields are
 * excluded, because they would open a phone's on-screen keyboard.
 */
const RESTORABLE = ':focus-visible:not(input:not([readonly]), textarea)';

/**
 * Restores the focus when the user returns to a page. Browsers remove it while the page is covered,
 * because covered pages are inert.
 */
export const focusRestorer: typeof nativeFocusRestorer = {
  attach: container => {
    const focusedByPage = new Map<string, WeakRef<HTMLElement>>();
    const getPage = () => container.getCurrentRoute()?.key ?? '';
    let pageKey = getPage();
    let lastFocused: HTMLElement | undefined;

    const rememberFocus = ({target}: FocusEvent) => {
      lastFocused =
        target instanceof HTMLElement && target.matches(RESTORABLE) ? target : undefined;
    };
    const handlePageChange = () => {
      if (getPage() === pageKey) {
        return;
      }
      if (lastFocused) {
        focusedByPage.set(pageKey, new WeakRef(lastFocused));
        lastFocused = undefined;
      }
      pageKey = getPage();
      const focused = focusedByPage.get(pageKey)?.deref();
      focusedByPage.delete(pageKey);
      // Wait until the page is rendered and no longer inert.
      setTimeout(() => {
        if (document.activeElement === document.body) {
          focused?.focus({preventScroll: true});
        }
      }, 100);
    };

    const stop = container.addListener('state', handlePageChange);
    document.addEventListener('focusin', rememberFocus);
    return () => {
      stop();
      document.removeEventListener('focusin', rememberFocus);
    };
  },
};
