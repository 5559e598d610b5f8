/**
 * Whether the app starts with the home page. On phones it always does, and a link opens its page on
 * top.
 */
export const opensHomePage = () => true;
