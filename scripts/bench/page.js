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

const GOODS_SHOWN = 'goods shown';

/** Notes when the first goods are in the page, and says so: asking the page for it would slow it down. */
const watchGoods = ([selector, message]) => {
  const look = () => {
    if (document.querySelector(selector)) {
      window.goodsAt = performance.now();
      console.log(message);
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
  await page.addInitScript(watchGoods, [selector, GOODS_SHOWN]);
  const shown = page.waitForEvent('console', {
    predicate: message => message.text() === GOODS_SHOWN,
    timeout: 60000,
  });
  await page.goto('http://localhost/');
  await shown;
  const painted = await page.waitForFunction(
    () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime,
  );
  const paint = await painted.jsonValue();
  const goods = await page.evaluate(() => window.goodsAt);
  return {page, session, paint, goods, scripts: kilobytes(sent)};
};

const measureStart = async (browser, name, dist, selector) => {
  const starts = [];
  for (let i = 0; i < RUNS; i += 1) {
    const {page, session, ...figures} = await open(browser, dist, selector);
    starts.push(figures);
    await page.context().close();
  }
  const of = figure => Math.round(median(starts.map(start => start[figure])));
  console.log(
    `${name}: first paint ${of('paint')} ms, first goods ${of('goods')} ms, ${of('scripts')} KB of JavaScript before them`,
  );
};

/** Counts the frames in which the page itself could answer; the browser scrolls on beside it. */
const countFrames = () => {
  let frames = 0;
  const start = performance.now();
  const count = () => {
    frames += 1;
    window.framesPerSecond = Math.round((frames / (performance.now() - start)) * 1000);
    requestAnimationFrame(count);
  };
  requestAnimationFrame(count);
};

/** Turns the wheel steadily, as fast as a buyer who looks for something. */
const measureScroll = async (browser, name, dist, selector) => {
  const runs = [];
  for (let i = 0; i < RUNS; i += 1) {
    const {page, session} = await open(browser, dist, selector);
    await page.waitForTimeout(3000);
    await page.evaluate(countFrames);
    await session.send('Input.synthesizeScrollGesture', {
      x: 195,
      y: 500,
      yDistance: -7500,
      speed: 1500,
      gestureSourceType: 'mouse',
    });
    runs.push(
      await page.evaluate(() => ({
        frames: window.framesPerSecond,
        nodes: document.querySelectorAll('*').length,
      })),
    );
    await page.context().close();
  }
  const frames = runs.map(run => run.frames);
  const nodes = Math.max(...runs.map(run => run.nodes));
  console.log(
    `${name}, scrolled: ${median(frames)} frames a second (at best ${Math.max(...frames)}), ${nodes} DOM nodes at the end`,
  );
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
  await measureScroll(browser, 'empty list', empty, '[data-testid="goods"]');
  await measureScroll(browser, 'home page', app, goods);
  await browser.close();
};

measure().catch(error => {
  console.error(error.message);
  process.exit(1);
});
