/** Browsers don't reveal which apps are installed. */
export const hasAppFor = async (_links: readonly string[]): Promise<boolean> => false;
