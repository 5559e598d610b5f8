/** Returns an SVG image of 20 by 20 as a data URI, as servers send it. */
export const toSvgDataUri = (path: string, color: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20"><path d="${path}" fill="${color}" fill-rule="evenodd"/></svg>`,
  )}`;

/**
 * Coordinates fit the 20 by 20 view box of `toSvgDataUri`, which fills paths and draws no strokes.
 * `heartLine` therefore has an outer and an inner contour: the even-odd rule leaves the area
 * inside the second one empty. The sign in `notice` is cut out likewise.
 */
export const svgPaths = {
  cross: 'M4 2.5l6 6 6-6 1.5 1.5-6 6 6 6-1.5 1.5-6-6-6 6L2.5 16l6-6-6-6z',
  heart: 'M10 18C1 11.5 1 3 6 3c2 0 3.3 1 4 2.5C10.700 4 12 3 14 3c5 0 5 8.5-4 15z',
  heartLine:
    'M10 18C1 11.5 1 3 6 3c2 0 3.3 1 4 2.5C10.700 4 12 3 14 3c5 0 5 8.5-4 15zM10 15.6C16.600 10.5 16.5 4.700 14 4.700c-1.7 0-3 1.300-4 4-1-2.700-2.300-4-4-4-2.5 0-2.600 5.800 4 10.900z',
  notice: 'M10 1a9 9 0 1 0 0 18 9 9 0 0 0 0-18zM9 5h2v7H9zm0 8.5h2v2H9z',
  phone: 'M5 2l3 4-2 2c1 3 3 5 6 6l2-2 4 3-2 3C9 18 2 11 2 4z',
  play: 'M4 2l13 8-13 8z',
  plus: 'M8 2h4v6h6v4h-6v6H8v-6H2V8h6z',
};
