/**
 * Containers of sheets and other overlays in browsers. They are siblings of the app's root element,
 * and empty while nothing is open.
 */
const OVERLAYS = '#root ~ div';

export const hasOverlay = () =>
  !!document.querySelector(`body > dialog[open], ${OVERLAYS}:not(:empty)`);

/** Closes the open dialog, or otherwise the topmost sheet, which reacts to Escape. */
export const closeOverlay = () => {
  const dialog = [...document.querySelectorAll<HTMLDialogElement>('dialog[open]')].at(-1);
  if (dialog) {
    dialog.close();
  } else {
    document.dispatchEvent(new KeyboardEvent('keyup', {key: 'Escape'}));
  }
};

/** Calls the listener whenever an overlay may have opened or closed. */
export const observeOverlays = (listener: () => void) => {
  const observer = new MutationObserver(() => {
    // Also observe containers that were added to the page since.
    observe();
    listener();
  });
  const observe = () => {
    for (const element of document.querySelectorAll(`body, ${OVERLAYS}`)) {
      observer.observe(element, {childList: true});
    }
  };
  observe();
  return () => observer.disconnect();
};
