/**
 * Browsers show the pages of others in a tab of their own, and refuse one that doesn't open in the press
 * itself. So it opens empty there, and gets its address when that is known. Phones need none. Answers how to
 * close this very tab: another press may have opened the next one by then.
 */
export const openForeignTab = (): (() => void) => closeForeignTab;

export const closeForeignTab = (): void => undefined;
