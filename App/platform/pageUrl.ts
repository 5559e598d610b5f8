export const toPageUrl = (html: string): string =>
  `data:text/html;charset=utf-8,${encodeURIComponent(html)}`;
