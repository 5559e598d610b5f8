/** The address of a vector picture, 20 by 20, as servers send it. */
export const toSvgAddress = (path: string, color: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20"><path d="${path}" fill="${color}" fill-rule="evenodd"/></svg>`,
  )}`;

export const svgPaths = {
  notice: 'M10 1a9 9 0 1 0 0 18 9 9 0 0 0 0-18zM9 5h2v7H9zm0 8.5h2v2H9z',
  phone: 'M5 2l3 4-2 2c1 3 3 5 6 6l2-2 4 3-2 3C9 18 2 11 2 4z',
  play: 'M4 2l13 8-13 8z',
  plus: 'M8 2h4v6h6v4h-6v6H8v-6H2V8h6z',
};
