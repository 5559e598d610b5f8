// Creates documents for the sample shop (a leaflet, an invoice and book pages):
//   node design/documents.js
const {mkdirSync, readFileSync, writeFileSync} = require('node:fs');
const {join} = require('node:path');
const {chromium} = require('playwright-core');
const {findChromium} = require('../scripts/chromium');

const images = join(__dirname, '../App/Images/goods');
const picture = name =>
  `<img src="data:image/webp;base64,${readFileSync(join(images, `${name}.webp`)).toString('base64')}">`;

const LEAFLET = `<style>
  body { margin: 24mm; font: 12pt/1.5 sans-serif; color: #333 }
  h1 { font-size: 22pt; color: #1565C0 } li { margin-bottom: 3mm }
</style>
<h1>Памятка по уходу за посудой</h1>
<ol>
  <li>Перед первым использованием вымойте посуду тёплой водой.</li>
  <li>Мойте мягкой губкой: жёсткая оставляет царапины.</li>
  <li>Не ставьте горячую посуду на холодную поверхность.</li>
  <li>В микроволновую печь ставьте только посуду без металла.</li>
</ol>
<p>Хранить в сухом месте. Срок службы не ограничен.</p>`;

const INVOICE = `<style>
  body { margin: 20mm; font: 11pt/1.5 sans-serif; color: #333 }
  h1 { font-size: 20pt; color: #1565C0 } td { padding: 2mm 6mm 2mm 0 } td:first-child { color: #777 }
</style>
<h1>Счёт на оплату</h1>
<table>
  <tr><td>Продавец<td>ООО «Тавимарт»
  <tr><td>Банк<td>АО «Пример Банк», БИК 046577674
  <tr><td>Расчётный счёт<td>40702810000000000001
  <tr><td>Назначение<td>Оплата заказа, НДС включён
</table>
<p>Это образец. Товары и суммы перечислены в таблице заказа.</p>`;

const TALE = [
  [
    'bear',
    'Медвежонок Тёма не мог уснуть. Он пересчитал все звёзды в окне, сбился и начал сначала.',
  ],
  [
    'train',
    'Тут за окном загудел паровозик. «Садись, — сказал он, — я как раз еду туда, где живут сны».',
  ],
  ['candle', 'Ехали они тихо-тихо, чтобы никого не разбудить. А когда приехали, Тёма уже спал.'],
];

const toPage = ([name, text], index) => `<style>
  body { margin: 0; box-sizing: border-box; height: 100vh; padding: 48px 44px; text-align: center;
    background: linear-gradient(90deg, #EFE3CF, #FFFAF0 12%); font: 25px/1.55 serif; color: #4A3B2A }
  img { width: 300px; margin-bottom: 24px } small { position: absolute; bottom: 28px; left: 0; right: 0 }
</style>${picture(name)}<br>${text}<small>${index + 5}</small>`;

/** Browsers can create WebP images only from a canvas. */
const toWebp = async png => {
  const image = new Image();
  image.src = `data:image/png;base64,${png}`;
  await image.decode();
  const canvas = Object.assign(document.createElement('canvas'), {
    width: image.width,
    height: image.height,
  });
  canvas.getContext('2d').drawImage(image, 0, 0);
  return canvas.toDataURL('image/webp', 0.8).split(',')[1];
};

const main = async () => {
  const browser = await chromium.launch({executablePath: findChromium()});
  const page = await browser.newPage({viewport: {width: 480, height: 680}});
  mkdirSync(join(images, 'tale'), {recursive: true});
  for (const [index, content] of TALE.entries()) {
    await page.setContent(toPage(content, index));
    const webp = await page.evaluate(toWebp, (await page.screenshot()).toString('base64'));
    writeFileSync(join(images, `tale/page${index}.webp`), Buffer.from(webp, 'base64'));
  }
  await page.setContent(LEAFLET);
  writeFileSync(join(images, 'leaflet.pdf'), await page.pdf({format: 'A5'}));
  await page.setContent(INVOICE);
  writeFileSync(join(images, '../orders/invoice.pdf'), await page.pdf({format: 'A4'}));
  await browser.close();
};

main();
