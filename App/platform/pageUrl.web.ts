/** Returns a `blob:` URL, because browsers don't open `data:` URLs in a tab. */
export const toPageUrl = (html: string): string =>
  URL.createObjectURL(new Blob([html], {type: 'text/html;charset=utf-8'}));
