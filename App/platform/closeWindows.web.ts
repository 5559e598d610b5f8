/** An address that comes from outside loads the whole app anew. */
export const closeWindows = async (): Promise<void> => undefined;
