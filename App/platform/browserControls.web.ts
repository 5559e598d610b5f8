/** Browsers follow only real links with Enter; most of ours open a screen, and have no address to show. */
const followLink = ({key, repeat, target}: KeyboardEvent) => {
  if (key === 'Enter' && !repeat && (target as Element).matches('[role="link"]:not(a)')) {
    (target as HTMLElement).click();
  }
};
document.addEventListener('keydown', followLink, true);
