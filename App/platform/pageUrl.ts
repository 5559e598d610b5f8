/** Returns a URL for a page whose HTML the app has generated. */
export const toPageUrl = (html: string): string =>
  `data:text/html;charset=utf-8,${encodeURIComponent(html)}`;
