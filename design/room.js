// Creates the sample shop's banner of a room with items to press:
//   node design/room.js
const {readFileSync, writeFileSync} = require('node:fs');
const {join} = require('node:path');
const {chromium} = require('playwright-core');
const {findChromium} = require('../scripts/chromium');

const images = join(__dirname, '../App/Images/goods');
const [WIDTH, HEIGHT] = [720, 660];

/**
 * [left, top, width] of each item. If you move an item, also move its hot spot in
 * `App/fixtures/responses/home.ts`.
 */
const THINGS = {
  painting: [52, 66, 168],
  clock: [292, 92, 112],
  mirror: [500, 48, 178],
  sofa: [70, 196, 400],
  plant: [500, 316, 208],
  teapot: [300, 508, 112],
};

const toImage = ([name, [left, top, width]]) => {
  const data = readFileSync(join(images, `${name}.webp`)).toString('base64');
  return `<img src="data:image/webp;base64,${data}" style="left:${left}px;top:${top}px;width:${width}px">`;
};

const ROOM = `<style>
  body { margin: 0; height: 100vh; position: relative; overflow: hidden;
    background: linear-gradient(#F6E9DC, #EBD3BF) }
  body * { position: absolute; box-sizing: border-box }
  img { filter: drop-shadow(0 8px 10px rgba(70, 40, 30, 0.28)) }
  .panel { bottom: 210px; height: 110px; width: 100%; background: #E3C5AC; border-top: 6px solid #F4E4D4 }
  .floor { bottom: 0; height: 210px; width: 100%; background: linear-gradient(#C98F63, #B87B50) }
  .skirting { bottom: 204px; height: 14px; width: 100%; background: #F4E4D4 }
  .rug { left: 60px; bottom: 26px; width: 540px; height: 130px; border-radius: 50%;
    background: #7C6BC9; border: 10px solid #A89BE3 }
  .shelf { left: 272px; top: 196px; width: 152px; height: 14px; border-radius: 4px; background: #B87B50;
    box-shadow: 0 8px 10px rgba(70, 40, 30, 0.28) }
  .table { left: 240px; bottom: 30px; width: 232px; height: 26px; border-radius: 13px; background: #F1D9BF;
    box-shadow: 0 14px 16px rgba(70, 40, 30, 0.3), inset 0 -8px 0 #DDBB99 }
  .light { left: -60px; top: -40px; width: 420px; height: 620px; transform: skewX(-24deg);
    background: linear-gradient(90deg, rgba(255, 255, 255, 0.32), rgba(255, 255, 255, 0)) }
</style><body>
<div class="panel"></div><div class="floor"></div><div class="skirting"></div><div class="rug"></div><div class="shelf"></div>`;

const main = async () => {
  const browser = await chromium.launch({executablePath: findChromium()});
  const page = await browser.newPage({viewport: {width: WIDTH, height: HEIGHT}});
  const {teapot, ...rest} = THINGS;
  await page.setContent(
    `${ROOM}${Object.entries(rest).map(toImage).join('')}<div class="table"></div>${toImage(['teapot', teapot])}<div class="light"></div>`,
  );
  const png = (await page.screenshot()).toString('base64');
  // Convert the PNG image to WebP. Browsers can create WebP images only from a canvas.
  const webp = await page.evaluate(async data => {
    const image = new Image();
    image.src = `data:image/png;base64,${data}`;
    await image.decode();
    const canvas = Object.assign(document.createElement('canvas'), {
      width: image.width,
      height: image.height,
    });
    canvas.getContext('2d').drawImage(image, 0, 0);
    return canvas.toDataURL('image/webp', 0.82).split(',')[1];
  }, png);
  await browser.close();
  writeFileSync(join(images, 'room.webp'), Buffer.from(webp, 'base64'));
};

main();
