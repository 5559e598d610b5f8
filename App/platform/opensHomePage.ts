/** Whether the app opens with its home page. What a link opens on a phone lies over that. */
export const opensHomePage = () => true;
