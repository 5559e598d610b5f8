/** Loads the page anew, or another address, if the site can be reached. Answers whether it does; only browsers have pages. */
export const reloadPage = async (_address?: string): Promise<boolean> => false;
