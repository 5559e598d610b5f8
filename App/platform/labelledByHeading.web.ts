/** Names a dialog after its first heading, or else its first text, whoever draws it, and again at each change. */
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
