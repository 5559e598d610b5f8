/**
 * Does nothing on phones. In browsers, opens an empty tab for another site's page. Browsers block
 * tabs that a press doesn't open immediately, so the tab gets its URL later. Returns a function
 * that closes this tab, but not a newer one from another press.
 */
export const openExternalTab = (): (() => void) => closeExternalTab;

export const closeExternalTab = (): void => undefined;
