import {announce} from 'App/platform/announce';
import type {keptFocus as nativeKeptFocus} from './keptFocus';

/** Fingers and mice need no focus, and a text field would bring up a phone's keyboard. */
const KEPT = ':focus-visible:not(input:not([readonly]), textarea)';

/** A new page doesn't reload the document, so that no screen reader would say where one has come. */
const sayTitles = () => {
  let said = '';
  const observer = new MutationObserver(() => {
    const title = document.title.replace(/( – )?Tavimart$/, '');
    if (title && title !== said) {
      said = title;
      announce(`Страница: ${title}`);
    }
  });
  observer.observe(document.head, {subtree: true, childList: true, characterData: true});
  return () => observer.disconnect();
};

/** A covered page can't be reached, and so loses the focus. */
export const keptFocus: typeof nativeKeptFocus = {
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

    const beSilent = sayTitles();
    const stop = container.addListener('state', turnPage);
    document.addEventListener('focusin', note);
    return () => {
      stop();
      beSilent();
      document.removeEventListener('focusin', note);
    };
  },
};
