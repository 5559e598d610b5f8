/** A browser doesn't tell. */
export const hasAppFor = async (_links: readonly string[]): Promise<boolean> => false;
