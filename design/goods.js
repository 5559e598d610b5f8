// Creates the images of the sample shop:
//   node design/goods.js EMOJI_FOLDER FONT_FOLDER
// The folders contain the unpacked packages @lobehub/fluent-emoji-3d and @fontsource/rubik.
// Download them with `npm pack NAME`, unpack them with `tar xzf`.
const {mkdirSync, readFileSync, writeFileSync} = require('node:fs');
const {join} = require('node:path');
const {chromium} = require('playwright-core');
const {findChromium} = require('../scripts/chromium');

const [emojiFolder, fontFolder] = process.argv.slice(2);
if (!emojiFolder || !fontFolder) {
  throw new Error(
    'Usage: node design/goods.js EMOJI_FOLDER FONT_FOLDER (see the top of this file)',
  );
}
const target = join(__dirname, '../App/Images/goods');

/** Code points of the emoji that show the items. */
const GOODS = {
  abacus: '1f9ee',
  alarmClock: '23f0',
  axe: '1fa93',
  backpack: '1f392',
  badminton: '1f3f8',
  balloon: '1f388',
  basket: '1f9fa',
  basketball: '1f3c0',
  battery: '1f50b',
  bear: '1f9f8',
  bed: '1f6cf-fe0f',
  bell: '1f6ce-fe0f',
  bento: '1f371',
  bicycle: '1f6b2',
  bin: '1f5d1-fe0f',
  blouse: '1f45a',
  bolt: '1f529',
  bookmark: '1f516',
  books: '1f4da',
  boot: '1f97e',
  bouquet: '1f490',
  bowl: '1f963',
  bowling: '1f3b3',
  box: '1f4e6',
  boxingGlove: '1f94a',
  broom: '1f9f9',
  brush: '1f58c-fe0f',
  bucket: '1faa3',
  bulb: '1f4a1',
  cabinet: '1f5c4-fe0f',
  cactus: '1f335',
  cakeCandles: '1f382',
  calabash: '1f9c9',
  calendar: '1f5d3-fe0f',
  camera: '1f4f7',
  candle: '1f56f-fe0f',
  candy: '1f36c',
  canoe: '1f6f6',
  cap: '1f9e2',
  car: '1f697',
  cards: '1f0cf',
  castle: '1f3f0',
  chair: '1fa91',
  chick: '1f425',
  chocolate: '1f36b',
  chopsticks: '1f962',
  christmasTree: '1f384',
  clamp: '1f5dc-fe0f',
  clip: '1f4ce',
  clipboard: '1f4cb',
  clock: '1f570-fe0f',
  coat: '1f9e5',
  compass: '1f9ed',
  computerMouse: '1f5b1-fe0f',
  confetti: '1f38a',
  cookie: '1f36a',
  cord: '1faa2',
  crayon: '1f58d-fe0f',
  cupcake: '1f9c1',
  cutlery: '1f374',
  darts: '1f3af',
  dice: '1f3b2',
  dinosaur: '1f996',
  discoBall: '1faa9',
  dress: '1f457',
  elephant: '1f418',
  extinguisher: '1f9ef',
  ferris: '1f3a1',
  fireEngine: '1f692',
  firewood: '1fab5',
  fishingRod: '1f3a3',
  flatShoe: '1f97f',
  flipflop: '1fa74',
  flutes: '1f942',
  folder: '1f4c1',
  fondue: '1fad5',
  football: '26bd',
  fountainPen: '1f58b-fe0f',
  frisbee: '1f94f',
  gamepad: '1f3ae',
  gift: '1f381',
  glass: '1f95b',
  globe: '1f30d',
  gloves: '1f9e4',
  guitar: '1f3b8',
  hammer: '1f528',
  handbag: '1f45c',
  hat: '1f452',
  headphones: '1f3a7',
  heel: '1f460',
  helicopter: '1f681',
  honey: '1f36f',
  hook: '1fa9d',
  hourglass: '23f3',
  hyacinth: '1fabb',
  iceSkate: '26f8-fe0f',
  jar: '1fad9',
  jeans: '1f456',
  joystick: '1f579-fe0f',
  keyboard: '2328-fe0f',
  kimono: '1f458',
  knife: '1f52a',
  kvass: '1f37a',
  kvassPair: '1f37b',
  ladder: '1fa9c',
  lantern: '1f3ee',
  laptop: '1f4bb',
  ledger: '1f4d2',
  lipstick: '1f484',
  lollipop: '1f36d',
  lotion: '1f9f4',
  loveLetter: '1f48c',
  lowGlass: '1f943',
  luggage: '1f9f3',
  magnet: '1f9f2',
  matryoshka: '1fa86',
  microphone: '1f3a4',
  microscope: '1f52c',
  mirror: '1fa9e',
  movieCamera: '1f3a5',
  mug: '2615',
  needle: '1faa1',
  notebook: '1f4d3',
  octopus: '1f419',
  padlock: '1f512',
  paella: '1f958',
  painting: '1f5bc-fe0f',
  palette: '1f3a8',
  pan: '1f373',
  parasol: '26f1-fe0f',
  pawn: '265f-fe0f',
  peanuts: '1f95c',
  pen: '1f58a-fe0f',
  pencil: '270f-fe0f',
  penguin: '1f427',
  piano: '1f3b9',
  plant: '1fab4',
  plate: '1f37d-fe0f',
  plug: '1f50c',
  plunger: '1faa0',
  police: '1f693',
  popper: '1f389',
  pot: '1f372',
  printer: '1f5a8-fe0f',
  purse: '1f45b',
  pushpin: '1f4cc',
  puzzle: '1f9e9',
  rabbit: '1f430',
  racer: '1f3ce-fe0f',
  radio: '1f4fb',
  razor: '1fa92',
  ribbon: '1f380',
  robot: '1f916',
  rocket: '1f680',
  rollerSkate: '1f6fc',
  rose: '1f339',
  rubberBoot: '1f462',
  ruler: '1f4cf',
  safetyPin: '1f9f7',
  sailboat: '26f5',
  salt: '1f9c2',
  sandal: '1f461',
  saw: '1fa9a',
  scales: '2696-fe0f',
  scarf: '1f9e3',
  scissors: '2702-fe0f',
  scooter: '1f6f4',
  screwdriver: '1fa9b',
  seedling: '1f331',
  shirt: '1f454',
  shoe: '1f45e',
  shorts: '1fa73',
  shower: '1f6bf',
  skateboard: '1f6f9',
  sketchbook: '1f4dd',
  skis: '1f3bf',
  sled: '1f6f7',
  sloth: '1f9a5',
  smartphone: '1f4f1',
  sneaker: '1f45f',
  soap: '1f9fc',
  socks: '1f9e6',
  sofa: '1f6cb-fe0f',
  sponge: '1f9fd',
  spoon: '1f944',
  statue: '1f5ff',
  storybook: '1f4d5',
  sunflower: '1f33b',
  sunglasses: '1f576-fe0f',
  swimsuit: '1fa71',
  tableTennis: '1f3d3',
  teacup: '1f375',
  teapot: '1fad6',
  telephone: '260e-fe0f',
  telescope: '1f52d',
  television: '1f4fa',
  tennis: '1f3be',
  tent: '26fa',
  thread: '1f9f5',
  toiletPaper: '1f9fb',
  toolbox: '1f9f0',
  toothbrush: '1faa5',
  torch: '1f526',
  tractor: '1f69c',
  train: '1f682',
  triangle: '1f4d0',
  tshirt: '1f455',
  tulip: '1f337',
  tumbler: '1f964',
  umbrella: '2602-fe0f',
  vase: '1f3fa',
  vest: '1f9ba',
  volleyball: '1f3d0',
  watch: '231a',
  whale: '1f433',
  wineGlass: '1f377',
  wrench: '1f527',
  yarn: '1f9f6',
};

/** Items in other colours: the original image, and the CSS filter that changes its colour. */
const COLORS = {
  backpackBlue: ['backpack', 'hue-rotate(235deg)'],
  mugMint: ['mug', 'sepia(0.9) hue-rotate(95deg) saturate(1.3)'],
  mugPeach: ['mug', 'sepia(1) hue-rotate(-25deg) saturate(2.2)'],
  notebookGreen: ['notebook', 'hue-rotate(230deg) saturate(2) brightness(1.5)'],
  notebookRed: ['notebook', 'hue-rotate(75deg) saturate(2.2) brightness(1.4)'],
  socksCoral: ['socks', 'hue-rotate(230deg)'],
  socksViolet: ['socks', 'hue-rotate(130deg)'],
  tshirtBlue: ['tshirt', 'hue-rotate(90deg)'],
  tshirtPink: ['tshirt', 'hue-rotate(215deg)'],
  yarnCrimson: ['yarn', 'hue-rotate(130deg)'],
  yarnGreen: ['yarn', 'hue-rotate(-95deg)'],
  yarnViolet: ['yarn', 'hue-rotate(60deg)'],
};

const SUNSET = ['#FFB86B', '#FF6F61'];
const SKY = ['#8CC8FF', '#2B6BF3'];
const MEADOW = ['#A8E07A', '#1E9E6A'];
const BERRY = ['#FF9AC1', '#D03A82'];
const VIOLET = ['#B7A1FF', '#5B3BC4'];
const DUSK = ['#8A63E8', '#4526A8'];
const HONEY = ['#FFC861', '#EE8A00'];
const MINT = ['#A6F0DC', '#1FB286'];
const SAND = ['#EBBB8B', '#B06A3A'];

/** Category images: a background and three items. */
const CATEGORIES = {
  toys: [HONEY, 'bear', 'fireEngine', 'puzzle'],
  kitchen: [SUNSET, 'teapot', 'pan', 'mug'],
  stationery: [SKY, 'notebook', 'pencil', 'backpack'],
  crafts: [BERRY, 'yarn', 'palette', 'thread'],
  interior: [MINT, 'sofa', 'mirror', 'plant'],
  household: [SKY, 'bucket', 'sponge', 'broom'],
  tools: [SAND, 'toolbox', 'hammer', 'torch'],
  garden: [MEADOW, 'tent', 'sunflower', 'basket'],
  clothes: [VIOLET, 'dress', 'sneaker', 'scarf'],
  electronics: [MINT, 'headphones', 'gamepad', 'camera'],
  sport: [MEADOW, 'football', 'bicycle', 'badminton'],
  holiday: [BERRY, 'gift', 'balloon', 'candy'],
};

/**
 * Images for tiles with the category's name at the top: only its first item, in the lower corner.
 */
const CORNERS = Object.fromEntries(
  Object.entries(CATEGORIES).map(([name, [, first]]) => [`${name}Corner`, first]),
);

/**
 * Fields of a banner: [background, heading, text, items …]. The home page shows wide banners at the
 * top, and `STRIPS` between its blocks. Other pages show such banners, too.
 */
const WIDE = {
  bannerHome: [SUNSET, 'Уют со скидкой', 'До 30 % на мебель и декор', 'sofa', 'mirror', 'candle'],
  bannerSchool: [SKY, 'Собираем в школу', 'Рюкзаки и тетради', 'backpack', 'notebook', 'pencil'],
  bannerGarden: [MEADOW, 'На дачу налегке', 'Палатки, зонты, корзины', 'tent', 'parasol', 'basket'],
  bannerOwn: [VIOLET, 'Создано в Тавимарт', 'Своё — и дешевле', 'bear', 'teapot', 'matryoshka'],
  bannerNew: [MINT, 'Новинки недели', 'Успейте первыми', 'robot', 'plant', 'skateboard'],
  bannerTea: [SUNSET, 'Чай на всю семью', 'Чайники и кружки', 'teapot', 'mug', 'mugPeach'],
  bannerCooking: [MEADOW, 'Готовим дома', 'Кастрюли, сковороды, ножи', 'pot', 'pan', 'knife'],
  bannerBears: [HONEY, 'Друзья навсегда', 'Игрушки от 190 ₽', 'bear', 'dinosaur', 'train'],
  bannerRobots: [VIOLET, 'Собери команду', 'Роботы и машинки', 'robot', 'fireEngine', 'car'],
  bannerHearth: [SAND, 'Тепло вашего дома', 'Посуда на каждый день', 'teapot', 'pot', 'bowl'],
};
/** Low and long banners on category pages. */
const RIBBONS = {
  ribbonKitchen: [BERRY, 'Посуда со скидкой', 'До конца недели', 'plate', 'tumbler', 'jar'],
};
/** Banners above search results, slightly shorter than `RIBBONS`. */
const SEARCH_RIBBONS = {
  ribbonPrices: [SKY, 'Суперцены недели', 'На всё для дома', 'sofa', 'plant', 'mirror'],
};
const STRIPS = {
  stripHits: [HONEY, 'Хиты продаж', 'Их берут чаще всего', 'headphones', 'sneaker'],
  stripSweets: [BERRY, 'Сладкое на развес', 'От 300 граммов', 'candy', 'chocolate'],
  stripWholesale: [SKY, 'Оптом дешевле', 'Цены от 10 000 ₽', 'box', 'yarn'],
  stripGames: [SKY, 'Играем по правилам', 'Пазлы и настольные игры', 'dice', 'puzzle'],
  stripActive: [MEADOW, 'Активные выходные', '', 'football', 'bicycle', 'badminton'],
};
const TALL = {
  tallGifts: [BERRY, 'Подарки', 'до 1 000 ₽', 'gift', 'matryoshka', 'honey'],
  tallSport: [MEADOW, 'Двор зовёт', 'мячи и ракетки', 'basketball', 'badminton', 'skateboard'],
  tallCrafts: [VIOLET, 'Вязание', 'пряжа от 98 ₽', 'yarn', 'thread', 'ribbon'],
  tallTools: [SUNSET, 'Мастерская', 'всё для ремонта', 'toolbox', 'hammer', 'screwdriver'],
};
/** The app shows the remaining time in the middle of these banners. */
const COUNTDOWNS = {
  stripCountdown: [DUSK, 'alarmClock', 'headphones', 'christmasTree', 'gift'],
};
/** The app adds its own text to these images. */
const MOODS = {
  moodCosy: [SAND, 'candle', 'books', 'mug'],
  moodActive: [MEADOW, 'football', 'bicycle', 'badminton'],
  moodCreative: [VIOLET, 'palette', 'yarn', 'puzzle'],
};
const STORIES = {
  storyKitchen: [SUNSET, 'pan', 'pot', 'teapot'],
  storyKitchen2: [HONEY, 'mug', 'mugMint', 'mugPeach'],
  storyKids: [SKY, 'bear', 'train', 'dinosaur'],
  storyKids2: [MINT, 'robot'],
  storyGarden: [MEADOW, 'tent', 'plant', 'sunflower'],
  storyWear: [VIOLET, 'tshirtPink', 'socksViolet', 'sneaker'],
  storySport: [MINT, 'basketball', 'badminton', 'skateboard'],
  storyTools: [SAND, 'toolbox', 'hammer', 'screwdriver'],
  storyTools2: [HONEY, 'torch', 'battery'],
};

/** Items at the right end of the home page's header, which has its own background. */
const HEADERS = {headerGifts: ['gift', 'bear', 'candy']};

const dataUrl = (type, data) => `data:${type};base64,${data.toString('base64')}`;

const fontFace = (subset, range) => {
  const file = join(fontFolder, `files/rubik-${subset}-800-normal.woff2`);
  return `@font-face{font-family:Rubik;font-weight:800;unicode-range:${range};src:url(${dataUrl('font/woff2', readFileSync(file))})}`;
};
const STYLE = `<style>
  ${fontFace('latin', 'U+0000-00FF,U+2000-206F,U+20BD')}${fontFace('cyrillic', 'U+0400-04FF')}
  * { margin: 0; box-sizing: border-box }
  body { position: relative; overflow: hidden; font: 800 16px Rubik; color: white; height: 100vh }
  img { position: absolute; filter: drop-shadow(0 10px 14px rgba(30, 20, 60, 0.28)) }
  .text { position: absolute; line-height: 1.05; text-shadow: 0 2px 12px rgba(30, 20, 60, 0.35) }
  .text small { display: block; font-size: 0.5em; line-height: 1.2; margin-top: 0.5em }
  .glow { position: absolute; border-radius: 50%; background: rgba(255, 255, 255, 0.22) }
</style>`;

const pictures = {};

/** Places up to three items: [left, top, width], as shares of the image's width. */
const place = (names, places) =>
  names
    .map((name, index) => {
      const [left, top, width] = places[index];
      return `<img src="${pictures[name]}" style="left:${left * 100}vw;top:${top * 100}vw;width:${width * 100}vw">`;
    })
    .reverse()
    .join('');

const scene = ([from, to], content) =>
  `${STYLE}<body style="background:linear-gradient(135deg,${from},${to})">${content}`;

const text = (heading, line, style) =>
  `<div class="text" style="${style}">${heading}${line && `<small>${line}</small>`}</div>`;

const glow = (left, top, size) =>
  `<div class="glow" style="left:${left}vw;top:${top}vw;width:${size}vw;height:${size}vw"></div>`;

const drawRibbon = ([ground, heading, line, ...names]) =>
  scene(
    ground,
    glow(66, -8, 32) +
      place(names, [
        [0.83, 0.012, 0.135],
        [0.72, 0.03, 0.1],
        [0.63, 0.02, 0.08],
      ]) +
      text(heading, line, 'left:3.5vw;top:4vw;width:60vw;font-size:4.2vw'),
  );

const DRAWINGS = [
  [
    CATEGORIES,
    [256, 256],
    ([ground, ...names]) =>
      scene(
        ground,
        glow(12, 12, 76) +
          place(names, [
            [0.2, 0.3, 0.6],
            [0.04, 0.06, 0.42],
            [0.54, 0.06, 0.42],
          ]),
      ),
  ],
  [
    CORNERS,
    [256, 256],
    name =>
      `${STYLE}<img src="${pictures[name]}" style="left:32vw;top:32vw;width:66vw;filter:none">`,
  ],
  [
    WIDE,
    [720, 412],
    ([ground, heading, line, ...names]) =>
      scene(
        ground,
        glow(52, -4, 62) +
          place(names, [
            [0.56, 0.16, 0.38],
            [0.78, 0.02, 0.2],
            [0.53, 0.02, 0.17],
          ]) +
          text(heading, line, 'left:6vw;top:14vw;width:46vw;font-size:7.6vw'),
      ),
  ],
  [
    STRIPS,
    [720, 240],
    ([ground, heading, line, ...names]) =>
      scene(
        ground,
        glow(60, -8, 50) +
          place(names, [
            [0.7, 0.03, 0.27],
            [0.54, 0.1, 0.18],
            [0.46, 0.02, 0.12],
          ]) +
          text(heading, line, 'left:5vw;top:9vw;width:40vw;font-size:5.8vw'),
      ),
  ],
  [
    COUNTDOWNS,
    [720, 240],
    ([ground, ...names]) =>
      scene(
        ground,
        glow(25, -8, 50) +
          [
            [-0.045, 0.015, 0.16],
            [-0.035, 0.19, 0.14],
            [0.885, 0.015, 0.16],
            [0.9, 0.19, 0.13],
          ]
            .map((spot, index) => place([names[index]], [spot]))
            .join(''),
      ),
  ],
  [RIBBONS, [990, 160], drawRibbon],
  [SEARCH_RIBBONS, [880, 160], drawRibbon],
  [
    TALL,
    [400, 512],
    ([ground, heading, line, ...names]) =>
      scene(
        ground,
        glow(-10, 45, 120) +
          place(names, [
            [0.18, 0.58, 0.64],
            [0.6, 0.38, 0.34],
            [0.06, 0.36, 0.34],
          ]) +
          text(heading, line, 'left:8vw;top:9vw;width:86vw;font-size:13vw'),
      ),
  ],
  [
    MOODS,
    [720, 296],
    ([ground, ...names]) =>
      scene(
        ground,
        glow(20, -14, 60) +
          place(names, [
            [0.37, 0.03, 0.28],
            [0.68, 0.04, 0.2],
            [0.12, 0.04, 0.2],
          ]),
      ),
  ],
  [
    STORIES,
    [540, 960],
    ([ground, ...names]) =>
      scene(
        ground,
        glow(-10, 30, 120) +
          place(names, [
            [0.19, 0.6, 0.62],
            [0.54, 0.36, 0.32],
            [0.14, 0.34, 0.32],
          ]),
      ),
  ],
  [
    HEADERS,
    [872, 180],
    names =>
      `${STYLE}${place(names, [
        [0.79, 0.008, 0.19],
        [0.62, 0.03, 0.165],
        [0.5, 0.07, 0.11],
      ])}`,
  ],
  [
    COLORS,
    [256, 256],
    ([name, filter]) =>
      `${STYLE}<img src="${pictures[name]}" style="width:100vw;left:0;filter:${filter}">`,
  ],
];

/** Browsers can create WebP images only from a canvas. */
const toWebp = (page, png) =>
  page.evaluate(
    async url => {
      const image = new Image();
      image.src = url;
      await image.decode();
      const canvas = document.createElement('canvas');
      canvas.width = image.width;
      canvas.height = image.height;
      canvas.getContext('2d').drawImage(image, 0, 0);
      return canvas.toDataURL('image/webp', 0.82).split(',')[1];
    },
    dataUrl('image/png', png),
  );

const main = async () => {
  mkdirSync(target, {recursive: true});
  const save = (name, data) => {
    writeFileSync(join(target, `${name}.webp`), data);
    pictures[name] = dataUrl('image/webp', data);
  };
  for (const [name, code] of Object.entries(GOODS)) {
    save(name, readFileSync(join(emojiFolder, `assets/${code}.webp`)));
  }
  const browser = await chromium.launch({executablePath: findChromium()});
  // Start at the end, with the items in other colours, because the other images contain them.
  for (const [drawings, [width, height], draw] of DRAWINGS.toReversed()) {
    const page = await browser.newPage({viewport: {width, height}});
    for (const [name, drawing] of Object.entries(drawings)) {
      await page.setContent(draw(drawing));
      await page.evaluate(() => document.fonts.ready);
      save(
        name,
        Buffer.from(await toWebp(page, await page.screenshot({omitBackground: true})), 'base64'),
      );
    }
    await page.close();
  }
  await browser.close();
};

main();
