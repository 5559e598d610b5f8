/**
 * In browsers other sites' pages open in a new tab, which is refused unless the press itself opens it. So the press
 * opens an empty tab, which gets its address when that is known. Phones need none. Returns a function that closes
 * this very tab: another press may have opened the next one by then.
 */
export const openExternalTab = (): (() => void) => closeExternalTab;

export const closeExternalTab = (): void => undefined;
