/** What lies over the pages in a browser, such as a sheet: a part of the body beside the app's own, empty while closed. */
const COVERS = '#root ~ div';

export const hasOverlay = () =>
  !!document.querySelector(`body > dialog[open], ${COVERS}:not(:empty)`);

/** Asks the topmost one to close. */
export const closeOverlay = () => {
  const alert = [...document.querySelectorAll<HTMLDialogElement>('dialog[open]')].at(-1);
  if (alert) {
    alert.close();
  } else {
    document.dispatchEvent(new KeyboardEvent('keyup', {key: 'Escape'}));
  }
};

/** Calls whenever one may have opened or closed. */
export const observeOverlays = (listener: () => void) => {
  const observer = new MutationObserver(() => {
    observe();
    listener();
  });
  const observe = () => {
    for (const place of document.querySelectorAll(`body, ${COVERS}`)) {
      observer.observe(place, {childList: true});
    }
  };
  observe();
  return () => observer.disconnect();
};
