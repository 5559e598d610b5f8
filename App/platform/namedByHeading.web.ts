/** A dialog is called what its first heading says, whoever draws that, and whenever it comes or changes. */
export const namedByHeading = {
  ref: (dialog: HTMLElement | null) => {
    if (!dialog) {
      return;
    }
    const name = () => {
      const heading = dialog.querySelector('[role=heading]:not(:empty)')?.textContent;
      if (heading) {
        dialog.setAttribute('aria-label', heading);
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
