/** Browsers follow only real links with Enter; most of ours open a screen, and have no address to show. */
const followLink = ({key, repeat, target}: KeyboardEvent) => {
  if (key === 'Enter' && !repeat && (target as Element).matches('[role="link"]:not(a)')) {
    (target as HTMLElement).click();
  }
};
document.addEventListener('keydown', followLink, true);

/** "Back" closes an open dialog or sheet first, as on phones. Browsers that can't ask before they go leave the page. */
window.navigation?.addEventListener('navigate', event => {
  const alert = document.querySelector<HTMLDialogElement>('dialog[open]:last-of-type');
  const isWithSheet = !!document.querySelector('[role="dialog"][aria-modal="true"]');
  if (
    event.navigationType === 'traverse' &&
    event.userInitiated &&
    event.cancelable &&
    (alert || isWithSheet)
  ) {
    event.preventDefault();
    if (alert) {
      alert.close();
    } else {
      document.dispatchEvent(new KeyboardEvent('keyup', {key: 'Escape'}));
    }
  }
});
