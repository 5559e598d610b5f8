/**
 * Browsers show the pages of others in a tab of their own, and refuse one that doesn't open in the press
 * itself. So it opens empty there, and gets its address when that is known. Phones need none.
 */
export const openForeignTab = (): void => undefined;

export const closeForeignTab = (): void => undefined;
