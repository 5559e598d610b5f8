const {at, bag, color} = require('./parts');

const {blue, midBlue, white} = color;
const VIEW = [240, 240];

const ground = `<rect width="240" height="240" fill="${blue}"/><circle cx="206" cy="26" r="120" fill="${midBlue}" opacity="0.28"/><circle cx="206" cy="26" r="70" fill="${midBlue}" opacity="0.3"/>`;
// Launchers cut an adaptive icon to a shape of their own; what lies within two thirds of it stays.
const safe = (body, letter) => at(120, 120, bag(body, letter), {size: 0.96});

/** What the system shows before the app runs: launcher icons, the browser's tab and the native splash. */
module.exports = {
  icon: {width: 1024, view: VIEW, draw: `${ground}${at(120, 120, bag(white, blue), {size: 1.5})}`},
  'icon-foreground': {width: 1024, view: VIEW, draw: safe(white, blue)},
  'icon-background': {width: 1024, view: VIEW, draw: ground},
  'icon-monochrome': {
    width: 1024,
    view: VIEW,
    // The system takes the shape alone, so the letter is a hole.
    draw: `<mask id="letter"><rect width="240" height="240" fill="#FFF"/>${at(120, 120, `<path d="M-19 5H19M0 5V35M-20-22V-13M20-22V-13" stroke="#000" stroke-width="10" stroke-linecap="round"/>`, {size: 0.96})}</mask><g mask="url(#letter)">${safe(white, white)}</g>`,
  },
  favicon: {
    width: 96,
    view: VIEW,
    draw: `<rect width="240" height="240" rx="56" fill="${blue}"/>${at(120, 120, bag(white, blue), {size: 1.75})}`,
  },
  splash: {width: 480, view: [120, 120], draw: at(60, 60, bag(blue, white))},
};
