// Creates the photos in the sample shop's reviews:
//   node design/buyerPhotos.js
const {mkdirSync, readFileSync, writeFileSync} = require('node:fs');
const {join} = require('node:path');
const {chromium} = require('playwright-core');
const {findChromium} = require('../scripts/chromium');

const images = join(__dirname, '../App/Images/goods');
const GOODS =
  'backpack bear fireEngine headphones mug mugMint mugPeach pan sneaker socks teapot yarn'.split(
    ' ',
  );

const grain = (id, frequency, strength) => `<filter id="${id}" width="100%" height="100%">
  <feTurbulence type="fractalNoise" baseFrequency="${frequency}" numOctaves="3"/>
  <feColorMatrix values="0 0 0 0 0.25  0 0 0 0 0.15  0 0 0 0 0.08  ${strength} 0 0 0 -${strength / 3}"/></filter>`;

/** Scenes for the photos: the background, the light, and the position of the item. */
const PLACES = [
  {
    // A wooden table by the window.
    ground: `<rect width="480" height="270" fill="#E9E2D6"/><rect x="300" width="150" height="200" fill="#F7FBFF"/>
      <path d="M300 0H450V200H300ZM375 0V200M300 95H450" fill="none" stroke="#FFF" stroke-width="9"/>
      <path d="M0 262H480V480H0Z" fill="#B98250"/><path d="M0 340H480M0 420H480" stroke="#9A6838" stroke-width="3"/>
      <rect y="262" width="480" height="218" filter="url(#wood)"/>`,
    light: 'linear-gradient(225deg, rgba(255, 250, 225, 0.45), rgba(60, 35, 10, 0.28))',
    size: 290,
    left: 78,
    top: 116,
    turn: -4,
  },
  {
    // A blanket on the sofa, in the evening.
    ground: `<rect width="480" height="480" fill="#7C8A83"/><path d="M-20 190Q240 120 500 210V480H-20Z" fill="#93A198"/>
      ${Array.from({length: 13}, (_, i) => `<path d="M${i * 44 - 60} 480L${i * 40} 150" stroke="#83928A" stroke-width="9"/>`).join('')}
      <rect width="480" height="480" filter="url(#wool)"/>`,
    light:
      'radial-gradient(circle at 18% 8%, rgba(255, 205, 120, 0.6), rgba(40, 25, 40, 0.42) 85%)',
    size: 320,
    left: 92,
    top: 88,
    turn: 9,
  },
  {
    // A kitchen with tiles on the wall.
    ground: `<rect width="480" height="480" fill="#D9E4E6"/>
      ${Array.from({length: 7}, (_, i) => `<path d="M${i * 80} 0V300M0 ${i * 60}H480" stroke="#F4F9FA" stroke-width="5"/>`).join('')}
      <path d="M0 296H480V480H0Z" fill="#F1EEEA"/><path d="M0 296H480" stroke="#BFC6C6" stroke-width="6"/>
      <rect y="296" width="480" height="184" filter="url(#wool)" opacity="0.5"/>`,
    light: 'linear-gradient(160deg, rgba(255, 255, 255, 0.3), rgba(20, 40, 70, 0.3))',
    size: 262,
    left: 130,
    top: 160,
    turn: 3,
  },
];

const draw = (name, {ground, light, size, left, top, turn}) => {
  const picture = readFileSync(join(images, `${name}.webp`)).toString('base64');
  return `<body style="margin:0;overflow:hidden">
    <svg width="480" height="480" style="position:absolute;filter:blur(1.2px)">
      ${grain('wood', '0.012 0.35', 0.9)}${grain('wool', '0.7', 0.6)}${ground}
      <ellipse cx="${left + size / 2}" cy="${top + size * 0.93}" rx="${size * 0.44}" ry="${size * 0.09}" fill="rgba(30, 18, 8, 0.5)" style="filter:blur(9px)"/>
    </svg>
    <img src="data:image/webp;base64,${picture}" style="position:absolute;left:${left}px;top:${top}px;width:${size}px;transform:rotate(${turn}deg);filter:saturate(0.82) contrast(0.94) drop-shadow(0 6px 8px rgba(30, 18, 8, 0.45))">
    <div style="position:absolute;inset:0;background:${light}"></div>`;
};

/** Browsers can create WebP images only from a canvas. */
const toWebp = async png => {
  const image = new Image();
  image.src = `data:image/png;base64,${png}`;
  await image.decode();
  const canvas = Object.assign(document.createElement('canvas'), {width: 480, height: 480});
  canvas.getContext('2d').drawImage(image, 0, 0);
  return canvas.toDataURL('image/webp', 0.72).split(',')[1];
};

const main = async () => {
  mkdirSync(join(images, 'buyers'), {recursive: true});
  const browser = await chromium.launch({executablePath: findChromium()});
  const page = await browser.newPage({viewport: {width: 480, height: 480}});
  for (const name of GOODS) {
    for (const [index, place] of PLACES.entries()) {
      await page.setContent(draw(name, place));
      const webp = await page.evaluate(toWebp, (await page.screenshot()).toString('base64'));
      writeFileSync(join(images, `buyers/${name}${index}.webp`), Buffer.from(webp, 'base64'));
    }
  }
  await browser.close();
};

main();
