/** An address for a page that the app has written itself. */
export const toPageAddress = (html: string): string =>
  `data:text/html;charset=utf-8,${encodeURIComponent(html)}`;
