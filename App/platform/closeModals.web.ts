/** In browsers, a link from outside reloads the whole app, so nothing is open. */
export const closeModals = async (): Promise<void> => undefined;
