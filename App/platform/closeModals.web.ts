/** An address that comes from outside loads the whole app anew. */
export const closeModals = async (): Promise<void> => undefined;
