import type {focusRestorer as nativeFocusRestorer} from './focusRestorer';

/**
 * Elements that get the focus back: those that were focused with the keyboard. Text fields are
 * excluded, because they would open a phone's on-screen keyboard.
 */
const KEPT = ':focus-visible:not(input:not([readonly]), textarea)';

/** Browsers remove the focus from a covered page, because the page is inert. */
export const focusRestorer: typeof nativeFocusRestorer = {
  follow: container => {
    const left = new Map<string, WeakRef<HTMLElement>>();
    const getPage = () => container.getCurrentRoute()?.key ?? '';
    let page = getPage();
    let last: HTMLElement | undefined;

    const note = ({target}: FocusEvent) => {
      last = target instanceof HTMLElement && target.matches(KEPT) ? target : undefined;
    };
    const turnPage = () => {
      if (getPage() === page) {
        return;
      }
      if (last) {
        left.set(page, new WeakRef(last));
        last = undefined;
      }
      page = getPage();
      const focused = left.get(page)?.deref();
      left.delete(page);
      // Wait until the page is rendered and no longer inert.
      setTimeout(() => {
        if (document.activeElement === document.body) {
          focused?.focus({preventScroll: true});
        }
      }, 100);
    };

    const stop = container.addListener('state', turnPage);
    document.addEventListener('focusin', note);
    return () => {
      stop();
      document.removeEventListener('focusin', note);
    };
  },
};
