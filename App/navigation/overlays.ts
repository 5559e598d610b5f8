/**
 * Containers of sheets and other overlays in browsers. They are siblings of the app's root element,
 * and empty while nothing is open.
 */
const COVERS = '#root ~ div';

export const hasOverlay = () =>
  !!document.querySelector(`body > dialog[open], ${COVERS}:not(:empty)`);

/** Closes the open dialog, or otherwise the topmost sheet, which reacts to Escape. */
export const closeOverlay = () => {
  const alert = [...document.querySelectorAll<HTMLDialogElement>('dialog[open]')].at(-1);
  if (alert) {
    alert.close();
  } else {
    document.dispatchEvent(new KeyboardEvent('keyup', {key: 'Escape'}));
  }
};

/** Calls the listener whenever an overlay may have opened or closed. */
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
