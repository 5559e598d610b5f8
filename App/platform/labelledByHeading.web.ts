/**
 * Labels a dialog with its first heading or, if it has none, with its first text. Updates the label
 * whenever the content changes.
 */
export const labelledByHeading = {
  ref: (dialog: HTMLElement | null) => {
    if (!dialog) {
      return;
    }
    const updateLabel = () => {
      const source =
        dialog.querySelector('[role=heading]:not(:empty)') ??
        dialog.querySelector('[dir]:not(:empty)');
      if (source?.textContent) {
        dialog.setAttribute('aria-label', source.textContent);
      }
    };
    updateLabel();
    new MutationObserver(updateLabel).observe(dialog, {
      childList: true,
      characterData: true,
      subtree: true,
    });
  },
};
