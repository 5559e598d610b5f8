/** An address for a page that the app has written itself. */
export const toPageUrl = (html: string): string =>
  `data:text/html;charset=utf-8,${encodeURIComponent(html)}`;
