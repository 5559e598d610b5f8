// Measures how fast the app starts, scrolls and opens pages in a browser. Compares the startup with an empty app.
//   npm run bench
//   node scripts/bench/page.js presses               measures only one part: start, lists or presses
//   node scripts/bench/page.js presses before after  compares the builds in the folders `before` and `after`
const {
  existsSync,
  mkdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} = require('node:fs');
const {join} = require('node:path');
const {gzipSync} = require('node:zlib');
const {chromium} = require('playwright-core');
const {serveFrom, buildForBrowsers, ORIGIN} = require('../builtApp');
const {findChromium} = require('../chromium');
const {run} = require('../run');

const root = join(__dirname, '../..');
const env = {CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1'};
const SLOWDOWN = 4;
const RUNS = 5;

const EMPTY_APP = {
  'package.json': '{"name": "empty", "main": "index.js"}',
  'app.json':
    '{"expo": {"name": "empty", "slug": "empty", "web": {"bundler": "metro", "output": "single"}}}',
  'index.js': `import {registerRootComponent} from 'expo';
import {createElement} from 'react';
import {ScrollView, Text} from 'react-native';
const tall = {height: 10000};
registerRootComponent(() =>
  createElement(ScrollView, null, createElement(Text, {testID: 'goods', style: tall}, 'Привет')));`,
};

const exportWeb = async (folder, output) => {
  const {code, output: log} = await run(
    join(root, 'node_modules/.bin/expo'),
    ['export', '--platform', 'web', '--output-dir', output],
    {env, cwd: folder},
  );
  if (code) {
    throw new Error(log);
  }
};

const exportEmptyApp = async output => {
  const folder = join(root, 'dist/bench/emptySource');
  rmSync(folder, {recursive: true, force: true});
  mkdirSync(folder, {recursive: true});
  for (const [name, text] of Object.entries(EMPTY_APP)) {
    writeFileSync(join(folder, name), text);
  }
  symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'));
  await exportWeb(folder, output);
};

const serve = (page, dist, loadedScripts) => {
  const answer = serveFrom(dist);
  return page.route('**', route => {
    const {origin, pathname} = new URL(route.request().url());
    if (origin === ORIGIN && pathname.endsWith('.js')) {
      loadedScripts.push(join(dist, pathname));
    }
    return answer(route);
  });
};

const median = values => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
const kilobytes = files =>
  Math.round(files.reduce((sum, file) => sum + gzipSync(readFileSync(file)).length, 0) / 1024);

/**
 * Responses that replace those of the sample shop: no notices in the cart, and no orders that items
 * could be added to. So the cart's button leads straight to the checkout.
 */
const ANSWERS = {
  getCartNotices: {ok: true, status: 200, data: []},
  getOrderAdditional: {ok: true, status: 200, data: {items: []}},
};

const GOODS_SHOWN = 'goods shown';

/**
 * Records when the first items are in the page, and logs a message then. Polling the page from
 * outside would slow it down.
 */
const watchGoods = ([selector, message]) => {
  const check = () => {
    if (document.querySelector(selector)) {
      window.goodsAt = performance.now();
      console.log(message);
    } else {
      requestAnimationFrame(check);
    }
  };
  check();
};

/** Adds up the long tasks, during which the page can't respond. */
const watchLongTasks = () => {
  window.busy = 0;
  new PerformanceObserver(list => {
    for (const {duration} of list.getEntries()) {
      window.busy += duration;
    }
  }).observe({type: 'longtask'});
};

/** Milliseconds to wait for the work that follows the first items or a press. */
const WORK_TIME = 2500;

const openPage = async (browser, dist, selector, address = '/') => {
  const context = await browser.newContext({
    viewport: {width: 390, height: 844},
    hasTouch: true,
    isMobile: true,
  });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', {rate: SLOWDOWN});
  const loadedScripts = [];
  await serve(page, dist, loadedScripts);
  await page.addInitScript(answers => Object.assign(window, {sampleAnswers: answers}), ANSWERS);
  await page.addInitScript(watchLongTasks);
  await page.addInitScript(watchGoods, [selector, GOODS_SHOWN]);
  const itemsVisible = page.waitForEvent('console', {
    predicate: message => message.text() === GOODS_SHOWN,
    timeout: 60000,
  });
  await page.goto(ORIGIN + address);
  await itemsVisible;
  const painted = await page.waitForFunction(
    () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime,
  );
  const paint = await painted.jsonValue();
  const goods = await page.evaluate(() => window.goodsAt);
  return {page, session, paint, goods, scripts: kilobytes(loadedScripts)};
};

/**
 * Measures all builds in turn, so that a busy moment of the machine affects them equally.
 * `describe` gets two functions that return the median of a figure by its name: one for this build,
 * one for the first build.
 */
const compare = async (title, dists, measureOnce, describe) => {
  const results = dists.map(() => []);
  for (let i = 0; i < RUNS; i += 1) {
    for (const [index, dist] of dists.entries()) {
      results[index].push(await measureOnce(dist));
    }
  }
  const medianGetters = results.map(
    runs => figure => Math.round(median(runs.map(result => result[figure]))),
  );
  for (const [index, dist] of dists.entries()) {
    const name = dists.length > 1 ? `${title} (${dist})` : title;
    console.log(`${name}: ${describe(medianGetters[index], medianGetters[0])}`);
  }
};

const measureStart = (browser, empty, apps) =>
  compare(
    'start',
    [empty, ...apps],
    async dist => {
      const selector = dist === empty ? byId('goods') : GOODS;
      const {page, session, ...figures} = await openPage(browser, dist, selector);
      await page.waitForTimeout(WORK_TIME);
      const busy = await page.evaluate(() => window.busy);
      await page.context().close();
      return {...figures, busy};
    },
    (get, getForEmptyApp) =>
      [
        `first paint ${get('paint')} ms`,
        `first items ${get('goods')} ms (${(get('goods') / getForEmptyApp('goods')).toFixed(2)} times the empty app)`,
        `${get('busy')} ms of work`,
        `${get('scripts')} KB of JavaScript before the items`,
      ].join(', '),
  );

/**
 * Records each frame that the page's main thread renders. Smooth scrolling alone doesn't prove that
 * this thread keeps up, because the browser can scroll without it.
 */
const countFrames = () => {
  const frames = [performance.now()];
  window.frames = frames;
  const count = () => {
    frames.push(performance.now());
    requestAnimationFrame(count);
  };
  requestAnimationFrame(count);
};

const LATE_FRAME_MS = 20;

/**
 * Measures the frame rate while scrolling steadily, as fast as a user who is looking for an item.
 */
const measureScroll = (browser, dists, {name, selector, address}) =>
  compare(
    `${name}, scrolling`,
    dists,
    async dist => {
      const {page, session} = await openPage(browser, dist, selector, address);
      await page.waitForTimeout(3000);
      await page.evaluate(countFrames);
      await session.send('Input.synthesizeScrollGesture', {
        x: 195,
        y: 500,
        yDistance: -7500,
        speed: 1500,
        gestureSourceType: 'mouse',
      });
      const figures = await page.evaluate(late => {
        const waits = window.frames.slice(1).map((time, i) => time - window.frames[i]);
        return {
          frames: (1000 * waits.length) / waits.reduce((sum, wait) => sum + wait, 0),
          late: (100 * waits.filter(wait => wait > late).length) / waits.length,
        };
      }, LATE_FRAME_MS);
      await page.context().close();
      return figures;
    },
    get => `${get('frames')} frames per second, ${get('late')}% of them late`,
  );

const byId = id => `[data-testid="${id}"]`;
const GOODS = '[data-testid^="tilesItem-"], [data-testid^="recommendationItem"]';

const LISTS = [
  {name: 'home page', address: '/', selector: GOODS},
  {name: 'cart', address: '/cart', selector: byId('itemRowBlock-0')},
  {
    name: 'favourites',
    address: '/wish',
    selector: '[data-testid="wishList"] [data-testid="itemImage"]',
  },
  {name: 'category', address: '/home/Category?categoryId=687', selector: byId('itemBlock-0')},
  {name: 'reviews', address: '/home/Reviews?itemId=3500140', selector: byId('reviewScrollView')},
];

/**
 * `on` appears once the page is ready, `press` is the test id of the button, `shown` appears after
 * the press.
 */
const PRESSES = [
  {name: 'cart', address: '/', on: GOODS, press: 'TabCart', shown: byId('itemRowBlock-0')},
  {name: 'catalogue', address: '/', on: GOODS, press: 'TabSearch', shown: byId('categoryRow0')},
  {name: 'favourites', address: '/', on: GOODS, press: 'TabWish', shown: byId('wishList')},
  {name: 'profile', address: '/', on: GOODS, press: 'TabProfile', shown: byId('profileScrollView')},
  {
    name: 'category',
    address: '/catalog',
    on: byId('categoryRow0'),
    press: 'categoryRow0',
    shown: byId('share'),
  },
  {
    name: 'reviews',
    address: '/home/ItemView?itemId=3500140',
    on: byId('comments'),
    press: 'comments',
    shown: `${byId('reviewScrollView')} [data-testid^="reviewRow"]`,
  },
  {
    name: 'checkout',
    address: '/cart',
    on: byId('itemRowBlock-0'),
    press: 'checkoutButton',
    shown: byId('cityRow'),
  },
];

/** Records when the button was pressed and when the expected element appeared. */
const watchPress = selector => {
  window.busy = 0;
  const check = () => {
    const found = [...document.querySelectorAll(selector)].some(
      node => node.getClientRects().length,
    );
    if (found) {
      window.shownAt ??= performance.now();
    } else {
      requestAnimationFrame(check);
    }
  };
  addEventListener(
    'click',
    () => {
      window.pressedAt ??= performance.now();
      requestAnimationFrame(check);
    },
    true,
  );
};

const measurePress = (browser, dists, {name, address, on, press, shown}) =>
  compare(
    name,
    dists,
    async dist => {
      const {page} = await openPage(browser, dist, on, address);
      await page.waitForTimeout(5000);
      await page.evaluate(watchPress, shown);
      await page.locator(byId(press)).locator('visible=true').first().tap();
      await page.waitForFunction(() => window.shownAt);
      await page.waitForTimeout(WORK_TIME);
      const figures = await page.evaluate(() => ({
        wait: window.shownAt - window.pressedAt,
        busy: window.busy,
      }));
      await page.context().close();
      return figures;
    },
    get => `visible ${get('wait')} ms after the press, ${get('busy')} ms of work`,
  );

const parts = {
  start: async (browser, apps) => {
    const empty = join(root, 'dist/bench/emptyApp');
    await exportEmptyApp(empty);
    await measureStart(browser, empty, apps);
  },
  lists: async (browser, apps) => {
    for (const list of LISTS) {
      await measureScroll(browser, apps, list);
    }
  },
  presses: async (browser, apps) => {
    for (const press of PRESSES) {
      await measurePress(browser, apps, press);
    }
  },
};

const measure = async () => {
  const args = process.argv.slice(2);
  const selectedParts = args.filter(name => name in parts);
  const apps = args.filter(name => !(name in parts));
  const missing = apps.find(app => !existsSync(join(app, 'index.html')));
  if (missing) {
    throw new Error(`${missing} is neither a part (${Object.keys(parts).join(', ')}) nor a build`);
  }
  if (!apps.length) {
    apps.push(join(root, 'dist/bench/app'));
    await buildForBrowsers(apps[0]);
  }
  const browser = await chromium.launch({executablePath: findChromium()});
  console.log(`Processor slowed down ${SLOWDOWN} times, median of ${RUNS} runs:`);
  for (const [name, measurePart] of Object.entries(parts)) {
    if (!selectedParts.length || selectedParts.includes(name)) {
      await measurePart(browser, apps);
    }
  }
  await browser.close();
};

measure().catch(error => {
  console.error(error.message);
  process.exit(1);
});
