// Creates the fonts for the sample shop's map on Android and iOS:
//   node design/mapGlyphs.js FONT.ttf
// The current files were made from Roboto. Browsers render text themselves, but the native map
// library needs these files: Protocol Buffers with a distance field for each character.
const {readFileSync, writeFileSync} = require('node:fs');
const {join} = require('node:path');
const {chromium} = require('playwright-core');
const {findChromium} = require('../scripts/chromium');

const FOLDER = join(__dirname, '../App/fixtures/map/glyphs');

const LETTERS =
  ' !"#%&\'()*+,-./0123456789:;<=>?ABCDEFGHIJKLMNOPQRSTUVWXYZ[]_abcdefghijklmnopqrstuvwxyz\u00a0«»' +
  'ЁАБВГДЕЖЗИЙКЛМНОПРСТУФХЦЧШЩЪЫЬЭЮЯабвгдежзийклмнопрстуфхцчшщъыьэюяё–—…№₽';

/** Runs in the browser, which can render fonts. */
const draw = async ([font, letters, ...sources]) => {
  const [{default: TinySDF}, {PbfWriter}] = await Promise.all(
    sources.map(
      source => import(URL.createObjectURL(new Blob([source], {type: 'text/javascript'}))),
    ),
  );
  const face = new FontFace('map', `url(data:font/ttf;base64,${font})`);
  document.fonts.add(await face.load());
  const pen = new TinySDF({fontFamily: 'map'});

  const writeGlyph = (letter, file) => {
    const {data, glyphWidth, glyphHeight, glyphLeft, glyphTop, glyphAdvance} = pen.draw(letter);
    file.writeVarintField(1, letter.codePointAt(0));
    if (glyphWidth && glyphHeight) {
      file.writeBytesField(2, new Uint8Array(data));
    }
    file.writeVarintField(3, glyphWidth);
    file.writeVarintField(4, glyphHeight);
    file.writeSVarintField(5, glyphLeft);
    // The format measures the top from a line 26 pixels above the baseline.
    file.writeSVarintField(6, glyphTop - 26);
    file.writeVarintField(7, Math.round(glyphAdvance));
  };
  const writeStack = ([name, inRange], file) => {
    file.writeStringField(1, 'map');
    file.writeStringField(2, name);
    for (const letter of inRange) {
      file.writeMessage(3, writeGlyph, letter);
    }
  };
  const toRange = letter => {
    const start = letter.codePointAt(0) & ~255;
    return `${start}-${start + 255}`;
  };
  return [...Map.groupBy(letters, toRange)].map(range => {
    const file = new PbfWriter();
    file.writeMessage(1, writeStack, range);
    return [range[0], Array.from(file.finish())];
  });
};

const make = async font => {
  const browser = await chromium.launch({executablePath: findChromium()});
  const page = await browser.newPage();
  const files = await page.evaluate(draw, [
    readFileSync(font, 'base64'),
    [...LETTERS],
    readFileSync('node_modules/@mapbox/tiny-sdf/index.js', 'utf8'),
    readFileSync('node_modules/pbf/index.js', 'utf8'),
  ]);
  for (const [name, bytes] of files) {
    writeFileSync(join(FOLDER, `${name}.pbf`), Buffer.from(bytes));
    console.log(name, bytes.length);
  }
  await browser.close();
};

make(process.argv[2]);
