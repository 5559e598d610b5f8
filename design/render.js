// Creates the app's pictures, icons, map markers and animations, or only the named ones:
//   node design/render.js [name …]
const {execFileSync} = require('node:child_process');
const {writeFileSync} = require('node:fs');
const {join} = require('node:path');
const {chromium} = require('playwright-core');
const {findChromium} = require('../scripts/chromium');
const animations = require('./animations');
const icons = require('./icons');
const {pack} = require('./lottie');
const markers = require('./markers');
const pictures = require('./pictures');

/**
 * Reduces the image to 64 colours. That is enough for flat shapes, and the file is only a third as
 * large.
 */
const shrink = png => {
  try {
    return execFileSync('pngquant', ['64', '--speed', '1', '--strip', '-'], {input: png});
  } catch (error) {
    if (error.code === 'ENOENT') {
      throw new Error(
        'This needs pngquant. Install it, for example with: apt-get install pngquant',
      );
    }
    throw error;
  }
};

const draw = async (browser, {width, view, draw: content}) => {
  const [viewWidth, viewHeight] = view;
  const height = Math.round((width * viewHeight) / viewWidth);
  const page = await browser.newPage({viewport: {width, height}});
  await page.setContent(
    `<body style="margin:0"><svg xmlns="http://www.w3.org/2000/svg" style="display:block" width="${width}" height="${height}" viewBox="0 0 ${viewWidth} ${viewHeight}">${content}</svg>`,
  );
  const png = await page.screenshot({omitBackground: true});
  await page.close();
  return shrink(png);
};

const main = async () => {
  const names = process.argv.slice(2);
  const save = (folder, name, data) => {
    writeFileSync(join(__dirname, '..', folder, name), data);
    console.log(`${folder}/${name}`, `${(data.length / 1024).toFixed(1)} KB`);
  };
  const selectNamed = drawings =>
    Object.entries(drawings).filter(([name]) => !names.length || names.includes(name));

  for (const [name, content] of selectNamed(animations)) {
    save('App/Animations', `${name}.lottie`, pack(name, content));
  }
  const browser = await chromium.launch({executablePath: findChromium()});
  for (const [folder, drawings] of [
    ['App/Images', pictures],
    ['assets', icons],
    ['App/platform/map/pictures', markers],
  ]) {
    for (const [name, picture] of selectNamed(drawings)) {
      const png = await draw(browser, picture);
      save(folder, `${name}.png`, png);
      if (drawings === markers) {
        // Phones read the scale from the file name. Browsers need the file without it.
        save(folder, `${name}@3x.png`, png);
      }
    }
  }
  await browser.close();
};

main();
