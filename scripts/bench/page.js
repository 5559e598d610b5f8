// How quickly the app starts and scrolls in a browser, beside an empty app of the same toolchain.
const {
  existsSync,
  mkdirSync,
  readFileSync,
  rmSync,
  statSync,
  symlinkSync,
  writeFileSync,
} = require('node:fs');
const {join} = require('node:path');
const {gzipSync} = require('node:zlib');
const {chromium} = require('playwright-core');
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
import {Text} from 'react-native';
registerRootComponent(() => createElement(Text, {testID: 'goods'}, 'Привет'));`,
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

const serve = (page, dist, sent) =>
  page.route('**', route => {
    const {hostname, pathname} = new URL(route.request().url());
    if (hostname !== 'localhost') {
      return route.abort();
    }
    const file = join(dist, pathname);
    const path = existsSync(file) && statSync(file).isFile() ? file : join(dist, 'index.html');
    if (path.endsWith('.js')) {
      sent.push(path);
    }
    return route.fulfill({path});
  });

const median = values => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
const kilobytes = files =>
  Math.round(files.reduce((sum, file) => sum + gzipSync(readFileSync(file)).length, 0) / 1024);

/** Notes when the first goods are in the page. */
const watchGoods = selector => {
  const look = () => {
    if (document.querySelector(selector)) {
      window.goodsAt = performance.now();
    } else {
      requestAnimationFrame(look);
    }
  };
  look();
};

const open = async (browser, dist, selector) => {
  const context = await browser.newContext({
    viewport: {width: 390, height: 844},
    hasTouch: true,
    isMobile: true,
  });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', {rate: SLOWDOWN});
  const sent = [];
  await serve(page, dist, sent);
  await page.addInitScript(watchGoods, selector);
  await page.goto('http://localhost/');
  await page.waitForFunction(() => window.goodsAt, undefined, {timeout: 60000});
  const figures = await page.evaluate(() => ({
    paint: performance.getEntriesByName('first-contentful-paint')[0]?.startTime,
    goods: window.goodsAt,
  }));
  return {page, ...figures, scripts: kilobytes(sent)};
};

const measureStart = async (browser, name, dist, selector) => {
  const starts = [];
  for (let i = 0; i < RUNS; i += 1) {
    const {page, ...figures} = await open(browser, dist, selector);
    starts.push(figures);
    await page.context().close();
  }
  const of = figure => Math.round(median(starts.map(start => start[figure])));
  console.log(
    `${name}: first paint ${of('paint')} ms, first goods ${of('goods')} ms, ${of('scripts')} KB of JavaScript before them`,
  );
};

const countFrames = seconds =>
  new Promise(resolve => {
    let frames = 0;
    const end = performance.now() + seconds * 1000;
    const count = () => {
      frames += 1;
      if (performance.now() < end) {
        requestAnimationFrame(count);
      } else {
        resolve(Math.round(frames / seconds));
      }
    };
    requestAnimationFrame(count);
  });

const measureScroll = async (browser, dist, selector) => {
  const {page} = await open(browser, dist, selector);
  await page.waitForTimeout(3000);
  const frames = page.evaluate(countFrames, 5);
  const end = Date.now() + 5000;
  await page.mouse.move(195, 500);
  while (Date.now() < end) {
    await page.mouse.wheel(0, 120);
    await page.waitForTimeout(16);
  }
  const nodes = await page.evaluate(() => document.querySelectorAll('*').length);
  console.log(`scroll: ${await frames} frames a second, ${nodes} DOM nodes at the end`);
};

const measure = async () => {
  const app = join(root, 'dist/bench/app');
  const empty = join(root, 'dist/bench/emptyApp');
  await exportWeb(root, app);
  await exportEmptyApp(empty);
  const browser = await chromium.launch({executablePath: findChromium()});
  console.log(`Processor slowed ${SLOWDOWN} times, the middle of ${RUNS} starts:`);
  await measureStart(browser, 'empty app', empty, '[data-testid="goods"]');
  const goods = '[data-testid^="tilesItem-"], [data-testid^="recommendationItem"]';
  await measureStart(browser, 'home page', app, goods);
  await measureScroll(browser, app, goods);
  await browser.close();
};

measure().catch(error => {
  console.error(error.message);
  process.exit(1);
});
