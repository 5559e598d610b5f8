// Creates the brand logos of the sample shop:
//   node design/logos.js FONTS_FOLDER
// The folder contains the packages of `FONTS`, each unpacked into a folder with its name.
// Download them with `npm pack @fontsource/lobster` etc., unpack them with `tar xzf`.
const {mkdirSync, readFileSync, writeFileSync} = require('node:fs');
const {join} = require('node:path');
const {chromium} = require('playwright-core');
const {findChromium} = require('../scripts/chromium');

/**
 * The first two entries of `argv` are the Node binary and the path of this script, so the folder
 * is the third.
 */
const [fontsFolder] = process.argv.slice(2);
// Checked here because the font files are read further down while the module loads, before `main`
// runs.
if (!fontsFolder) {
  throw new Error('Usage: node design/logos.js FONTS_FOLDER (see the top of this file)');
}

/** Font packages, and the weight used of each. */
const FONTS = {
  caveat: 700,
  comfortaa: 700,
  'kelly-slab': 400,
  lobster: 400,
  pacifico: 400,
  'russo-one': 400,
  unbounded: 800,
  'yeseva-one': 400,
};

/**
 * `fill="none"` is needed because SVG fills paths with black by default. The round caps extend
 * each end by half the width: `M-54 36H54` with width 6 covers x from -57 to 57.
 */
const line = (path, color, width = 8, more = '') =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;
const shape = (path, color) => `<path d="${path}" fill="${color}"/>`;
/**
 * Takes the full width and height and halves them, as an ellipse needs radii: 24 by 34 becomes
 * `rx` 12 and `ry` 17. The group is moved first and turned second, so the oval turns around its
 * own centre and `x`, `y` stay its centre whatever the angle. Positive angles turn clockwise.
 */
const oval = (x, y, width, height, color, turn = 0) =>
  `<ellipse rx="${width / 2}" ry="${height / 2}" fill="${color}" transform="translate(${x} ${y}) rotate(${turn})"/>`;

/** An emblem is centred on 0, 0 and reaches up to 60 in each direction. The name is below it. */
const LOGOS = {
  toptysh: {
    name: 'Топтыш',
    font: 'unbounded',
    color: '#B4602B',
    emblem: `${shape('M0-2C26-2 44 22 40 40C36 56 16 50 0 50C-16 50-36 56-40 40C-44 22-26-2 0-2Z', '#B4602B')}
      ${oval(-44, -6, 24, 34, '#B4602B', -28)}${oval(-17, -32, 25, 36, '#B4602B', -8)}${oval(17, -32, 25, 36, '#B4602B', 8)}${oval(44, -6, 24, 34, '#B4602B', 28)}
      ${shape('M0 38C-20 24-14 10-7 10C-3 10-1 13 0 16C1 13 3 10 7 10C14 10 20 24 0 38Z', '#FFD9A6')}`,
  },
  ochag: {
    name: 'Очаг',
    font: 'yeseva-one',
    color: '#B23A1E',
    emblem: `${line('M-50 50V4A50 50 0 0 1 50 4V50', '#B23A1E', 12)}${line('M-58 52H58', '#B23A1E', 10)}
      ${shape('M2-28C6-10 30 2 26 26C23 42 10 46 0 46C-14 46-26 38-26 22C-26 10-18 6-16-6C-8-2-6 4-6 8C2-2 4-14 2-28Z', '#F08A24')}
      ${shape('M2 10C4 20 14 24 12 34C11 42 5 44 0 44C-8 44-13 39-12 31C-11 22 0 20 2 10Z', '#FFD15C')}`,
  },
  klyaksa: {
    name: 'Клякса',
    font: 'pacifico',
    color: '#3438C9',
    emblem: `${shape('M-4-42C14-46 22-30 34-26C50-20 54-6 44 6C38 14 52 26 42 36C32 46 22 34 10 40C0 46-2 56-12 52C-22 48-16 36-26 32C-38 28-54 30-54 14C-54 2-42 2-40-8C-38-20-46-30-36-38C-26-46-16-38-4-42Z', '#3438C9')}
      ${oval(50, -40, 14, 14, '#3438C9')}${oval(-54, 44, 10, 10, '#3438C9')}
      ${oval(-14, -6, 18, 22, '#FFF')}${oval(14, -6, 18, 22, '#FFF')}${oval(-11, -3, 8, 10, '#1B1D4F')}${oval(17, -3, 8, 10, '#1B1D4F')}${line('M-12 18Q2 28 14 17', '#FFF', 5)}`,
  },
  petelka: {
    name: 'Петелька',
    font: 'lobster',
    color: '#C42A77',
    emblem: `${line('M-58 34C-30 40-4 14-4-12C-4-34-18-44-30-38C-46-30-38 0 0 14C38 28 56 8 48-8C42-20 22-16 16 0C8 22 30 40 58 34', '#C42A77', 9)}
      ${line('M26-52L-34 52', '#7A5BC9', 7)}${oval(28, -54, 15, 15, '#7A5BC9')}`,
  },
  'ladnyy-dom': {
    name: 'Ладный дом',
    font: 'kelly-slab',
    color: '#1F6F56',
    emblem: `${shape('M0-50L56-4H42V48H-42V-4H-56Z', '#1F6F56')}${shape('M24-50H38V-24L24-36Z', '#1F6F56')}
      ${shape('M0 34C-30 14-26-8-12-8C-5-8-2-4 0 1C2-4 5-8 12-8C26-8 30 14 0 34Z', '#FFC861')}`,
  },
  blesk: {
    name: 'блеск',
    font: 'comfortaa',
    color: '#0E86C7',
    emblem: `${shape('M-8-48C-3-12 8-1 44 4C8 9-3 20-8 56C-13 20-24 9-60 4C-24-1-13-12-8-48Z', '#23A6E8')}
      ${shape('M40-54C42-41 46-37 59-35C46-33 42-29 40-16C38-29 34-33 21-35C34-37 38-41 40-54Z', '#7ED3FA')}`,
  },
  masterovoy: {
    name: 'МАСТЕРОВОЙ',
    font: 'russo-one',
    color: '#2A2E37',
    emblem: `${shape('M0-56L49-28V28L0 56L-49 28V-28Z', '#F39A00')}
      <g transform="rotate(45)">${shape('M-6-14H6V40H-6Z', '#2A2E37')}${shape('M-24-38H18L26-30V-14H-24Z', '#2A2E37')}</g>`,
  },
  'zelyonyy-dvor': {
    name: 'Зелёный двор',
    font: 'caveat',
    color: '#37781F',
    emblem: `${line('M0 24C0 4 0-4 0-16', '#37781F', 7)}${shape('M0-8C-4-36-28-46-52-42C-50-16-30-2 0-8Z', '#5BB036')}${shape('M0-18C2-42 22-56 46-54C46-30 28-14 0-18Z', '#7CCB4C')}
      ${[-44, -22, 0, 22, 44].map(x => shape(`M${x - 8} 54V22L${x} 12L${x + 8} 22V54Z`, '#C98B4B')).join('')}${line('M-54 36H54', '#A56B30', 6)}`,
  },
  teplyn: {
    name: 'Теплынь',
    font: 'pacifico',
    color: '#D9480F',
    emblem: `${[0, 45, 90, 135, 180, 225, 270, 315].map(turn => `<g transform="rotate(${turn})">${line('M0-44V-56', '#FFA94D', 9)}</g>`).join('')}${oval(0, 0, 66, 66, '#FFA94D')}
      ${shape('M-34 4C-14 16 14 16 34 4L36 20C14 32-14 32-36 20Z', '#D9480F')}${shape('M12 20L30 16L36 52L16 54Z', '#D9480F')}${oval(-11, -8, 7, 9, '#7A2E0B')}${oval(11, -8, 7, 9, '#7A2E0B')}`,
  },
  voltik: {
    name: 'вольтик',
    font: 'unbounded',
    color: '#5B2FC0',
    emblem: `<circle r="50" fill="#5B2FC0"/>${shape('M10-42L-26 8H-4L-12 42L26-10H4Z', '#FFD43B')}`,
  },
  razbeg: {
    name: 'РАЗБЕГ',
    font: 'russo-one',
    color: '#C81E38',
    slant: -12,
    emblem: `${shape('M-4-46H24L58 2L24 50H-4L28 2Z', '#C81E38')}${shape('M-34-28H-14L8 2L-14 32H-34L-12 2Z', '#F0637A')}${shape('M-56-12H-42L-32 2L-42 16H-56L-46 2Z', '#F9B4BF')}`,
  },
  khlopushka: {
    name: 'Хлопушка',
    font: 'lobster',
    color: '#8A2BC2',
    emblem: `${shape('M-52 52L-30-8L12 34Z', '#8A2BC2')}${shape('M-43 28L-38 14L-8 42L-22 47Z', '#FFC93C')}
      ${line('M-8 2C0-14-10-26 0-42', '#FF5C8A', 7)}${line('M8 16C24 8 34 20 52 12', '#2BB3A3', 7)}${line('M4 2L28-22', '#FFC93C', 7)}
      ${oval(24, -46, 12, 12, '#2BB3A3')}${oval(48, -30, 12, 12, '#FF5C8A')}${oval(40, -6, 10, 10, '#8A2BC2')}${oval(-26, -34, 10, 10, '#FFC93C')}`,
  },
};

/**
 * Reads all fonts at once, so a missing package stops the script before a browser starts or a logo
 * is written.
 */
const fontFaces = Object.entries(FONTS).map(([font, weight]) => {
  // For `caveat` this gives `caveat/files/caveat-cyrillic-700-normal.woff2` in the fonts folder. A
  // new entry in `FONTS` needs a file with this naming.
  const file = join(fontsFolder, font, `files/${font}-cyrillic-${weight}-normal.woff2`);
  // The font is embedded, so the page loads nothing from disk or network. No weight is declared,
  // so even a file of weight 700 counts as normal, and the text in `draw` needs no `font-weight`
  // to match it.
  return `@font-face{font-family:${font};src:url(data:font/woff2;base64,${readFileSync(file).toString('base64')})}`;
});

/**
 * The 200 units of the view box fill 256 pixels, without margin or inline spacing, so page pixels
 * are units times 1.28; `fit` relies on this. An emblem reaching 60 units covers 64.8 after
 * scaling, here y from 9.2 to 138.8, which leaves room for the name with its baseline at 182.
 * `name` is inserted as markup.
 */
const draw = ({name, font, color, emblem, slant = 0}) => `<style>${fontFaces.join('')}</style>
  <body style="margin:0"><svg style="display:block" width="256" height="256" viewBox="0 0 200 200">
    <g transform="translate(100 74) scale(1.08)">${emblem}</g>
    <text y="182" font-family="${font}" font-size="40" fill="${color}" transform="skewX(${slant})">${name}</text>
  </svg>`;

/** Runs in the page: fits the name into the width of the logo, and centres it. */
const fit = () => {
  const text = document.querySelector('text');
  // The length is measured at the font size 40 set in `draw`, so both numbers must stay equal. A
  // name 250 units long gets 40 × 0.76 = 30.4 and becomes 190 wide. One of 100 units would grow
  // 1.9 times, but the limit of 1.15 keeps it at 46.
  const size = 40 * Math.min(1.15, 190 / text.getComputedTextLength());
  text.setAttribute('font-size', size);
  // Measured after the new size is set and while the text still starts at x = 0. Unlike the text
  // length, this box includes the shift that `skewX` causes, so slanted names are centred too.
  const {x, width} = text.getBoundingClientRect();
  // The box is in pixels, and 1.28 converts it to units. With x = 0 and width 192, the centre is
  // 96 pixels or 75 units, so the text moves by 25 to reach 100.
  text.setAttribute('x', 100 - (x + width / 2) / 1.28);
};

/** Browsers can create WebP images only from a canvas. */
const toWebp = async png => {
  const image = new Image();
  image.src = `data:image/png;base64,${png}`;
  // Without waiting for the decoding, the canvas could be drawn while the image is still empty.
  await image.decode();
  const canvas = Object.assign(document.createElement('canvas'), {width: 256, height: 256});
  canvas.getContext('2d').drawImage(image, 0, 0);
  // Keeps only the base64 data after the comma of the data URL. A browser that can't encode WebP
  // would return PNG here without an error.
  return canvas.toDataURL('image/webp', 0.85).split(',')[1];
};

const main = async () => {
  const folder = join(__dirname, '../App/Images/goods/logos');
  mkdirSync(folder, {recursive: true});
  // `playwright-core` doesn't download a browser itself, so it needs the path of an installed one.
  const browser = await chromium.launch({executablePath: findChromium()});
  const page = await browser.newPage({viewport: {width: 256, height: 256}});
  for (const [slug, logo] of Object.entries(LOGOS)) {
    // Replaces the whole document, so one page serves all logos, and `fit` finds just the current
    // name as long as no emblem contains a `text` element.
    await page.setContent(draw(logo));
    // `fit` must measure with the real font; before it has loaded, the widths would be those of a
    // fallback font.
    await page.evaluate(() => document.fonts.ready);
    await page.evaluate(fit);
    // `omitBackground` keeps the area around the logo transparent instead of white. Base64 turns
    // the image into a string that can be passed to the page.
    const png = (await page.screenshot({omitBackground: true})).toString('base64');
    // Playwright sends the source of the function to the page, where variables of this module
    // don't exist. The image must therefore be an argument.
    const webp = await page.evaluate(toWebp, png);
    writeFileSync(join(folder, `${slug}.webp`), Buffer.from(webp, 'base64'));
  }
  await browser.close();
};

main();
