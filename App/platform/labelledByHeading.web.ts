/**
 * Labels a dialog with its first heading or, if it has none, with its first text. Updates the label
 * whenever the content changes.
 */
export const labelledByHeading = {
  ref: (dialog: HTMLElement | null) => {
    if (!dialog) {
      return;
    }
    const name = () => {
      const naming =
        dialog.querySelector('[role=heading]:not(:empty)') ??
        dialog.querySelector('[dir]:not(:empty)');
      if (naming?.textContent) {
        dialog.setAttribute('aria-label', naming.textContent);
      }
    };
    name();
    new MutationObserver(name).observe(dialog, {
      childList: true,
      characterData: true,
      subtree: true,
    });
  },
};
