/** Browsers open no tab with a page that stands in its address. */
export const toPageAddress = (html: string): string =>
  URL.createObjectURL(new Blob([html], {type: 'text/html;charset=utf-8'}));
