const {at, bag, color} = require('./parts');

const {blue, midBlue, white} = color;
const VIEW = [240, 240];

const ground = `<rect width="240" height="240" fill="${blue}"/><circle cx="206" cy="26" r="120" fill="${midBlue}" opacity="0.28"/><circle cx="206" cy="26" r="70" fill="${midBlue}" opacity="0.3"/>`;
// Android crops adaptive icons to different shapes. Keep the logo in the central two thirds, which
// are always visible.
const safe = (body, letter) => at(120, 120, bag(body, letter), {size: 0.96});

/**
 * Icon for a shortcut in the launcher's menu: a line icon in the central third. `app.config.js`
 * sets the background.
 */
const shortcut = lines => ({
  width: 432,
  view: [72, 72],
  draw: at(
    24,
    24,
    `<path d="${lines}" fill="none" stroke="${blue}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"/>`,
  ),
});

/**
 * Images that are visible before the app runs: launcher and shortcut icons, the favicon and the
 * native splash screen.
 */
module.exports = {
  icon: {width: 1024, view: VIEW, draw: `${ground}${at(120, 120, bag(white, blue), {size: 1.5})}`},
  'icon-foreground': {width: 1024, view: VIEW, draw: safe(white, blue)},
  'icon-background': {width: 1024, view: VIEW, draw: ground},
  'icon-monochrome': {
    width: 1024,
    view: VIEW,
    // Android uses only the shape of this icon, so the letter must be transparent.
    draw: `<mask id="letter"><rect width="240" height="240" fill="#FFF"/>${at(120, 120, `<path d="M-19 5H19M0 5V35M-20-22V-13M20-22V-13" stroke="#000" stroke-width="10" stroke-linecap="round"/>`, {size: 0.96})}</mask><g mask="url(#letter)">${safe(white, white)}</g>`,
  },
  favicon: {
    width: 96,
    view: VIEW,
    draw: `<rect width="240" height="240" rx="56" fill="${blue}"/>${at(120, 120, bag(white, blue), {size: 1.75})}`,
  },
  splash: {width: 480, view: [120, 120], draw: at(60, 60, bag(blue, white))},
  'shortcut-search': shortcut('M3 11a8 8 0 1 0 16 0a8 8 0 1 0-16 0zM21 21l-4.3-4.3'),
  'shortcut-catalog': shortcut(
    'M3 4.5h18M3 9.5h6M3 14.5h5M3 19.5h8M11.5 13.5a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0-9 0zM19.2 16.7L22 19.5',
  ),
  'shortcut-wish': shortcut(
    'M2 9.5a5.5 5.5 0 0 1 9.59-3.68 .56 .56 0 0 0 .82 0 5.49 5.49 0 0 1 9.59 3.68c0 2.29-1.5 4-3 5.5l-5.49 5.31a2 2 0 0 1-3 .02l-5.51-5.33c-1.5-1.5-3-3.2-3-5.5',
  ),
  'shortcut-cart': shortcut(
    'M6 8h12a1.5 1.5 0 0 1 1.5 1.37l.87 10.45A2 2 0 0 1 18.4 22H5.6a2 2 0 0 1-1.99-2.18L4.5 9.37A1.5 1.5 0 0 1 6 8zM8 11.5V6a4 4 0 0 1 8 0v5.5',
  ),
};
