/**
 * In browsers, reloads the page or opens another URL if the site can be reached. Returns whether it
 * can. Phones have no page to reload.
 */
export const reloadPage = async (_address?: string): Promise<boolean> => false;
