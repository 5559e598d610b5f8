/**
 * Does nothing on phones, which have no page to reload, and returns false. In browsers, reloads the
 * page or opens another URL if the site can be reached, and returns whether it can.
 */
export const reloadPage = async (_address?: string): Promise<boolean> => false;
