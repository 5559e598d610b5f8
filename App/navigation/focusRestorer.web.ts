import type {focusRestorer as nativeFocusRestorer} from './focusRestorer';

/** Fingers and mice need no focus, and a text field would bring up a phone's keyboard. */
const KEPT = ':focus-visible:not(input:not([readonly]), textarea)';

/** A covered page can't be reached, and so loses the focus. */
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
      // The pages are there a moment later.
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
