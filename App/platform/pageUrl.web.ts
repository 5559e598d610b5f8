/** Browsers open no tab for a `data:` address. */
export const toPageUrl = (html: string): string =>
  URL.createObjectURL(new Blob([html], {type: 'text/html;charset=utf-8'}));
