// Draws every picture of the app anew: `node design/render.js [name …]`.
const {execFileSync} = require('node:child_process');
const {writeFileSync} = require('node:fs');
const {join} = require('node:path');
const {chromium} = require('playwright-core');
const {findChromium} = require('../scripts/chromium');
const pictures = require('./pictures');

const IMAGES = join(__dirname, '../App/Images');

/** 64 colours are enough for flat shapes and make a file a third as large. */
const shrink = png => {
  try {
    return execFileSync('pngquant', ['64', '--speed', '1', '--strip', '-'], {input: png});
  } catch (error) {
    if (error.code === 'ENOENT') {
      throw new Error('The pictures need pngquant: install it (apt-get install pngquant).');
    }
    throw error;
  }
};

const main = async () => {
  const wanted = process.argv.slice(2);
  const browser = await chromium.launch({executablePath: findChromium()});
  for (const [name, {width, view, draw}] of Object.entries(pictures)) {
    if (wanted.length && !wanted.includes(name)) {
      continue;
    }
    const [viewWidth, viewHeight] = view;
    const height = Math.round((width * viewHeight) / viewWidth);
    const page = await browser.newPage({viewport: {width, height}});
    await page.setContent(
      `<body style="margin:0"><svg xmlns="http://www.w3.org/2000/svg" style="display:block" width="${width}" height="${height}" viewBox="0 0 ${viewWidth} ${viewHeight}">${draw}</svg>`,
    );
    const png = shrink(await page.screenshot({omitBackground: true}));
    writeFileSync(join(IMAGES, `${name}.png`), png);
    console.log(`${name}.png`, `${(png.length / 1024).toFixed(1)} KB`);
    await page.close();
  }
  await browser.close();
};

main();
