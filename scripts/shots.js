// Takes screenshots of the component gallery and arranges them on contact sheets:
//   npm run shots                     all of them, in light and dark
//   npm run shots -- Button Chips     those whose address holds one of the words
//   npm run shots -- --tablet         in a tablet's size
const {mkdirSync, rmSync, writeFileSync} = require('node:fs');
const {availableParallelism} = require('node:os');
const {join} = require('node:path');
const {pathToFileURL} = require('node:url');
const {serveFrom, buildForBrowsers, ORIGIN} = require('./builtApp');
const {findChromium} = require('./chromium');

const root = join(__dirname, '..');
const build = join(root, 'dist/components');
const output = join(root, 'dist/shots');
const placeholderImage = join(root, 'assets/icon.png');

const words = process.argv.slice(2).filter(word => !word.startsWith('--'));
const viewport = process.argv.includes('--tablet')
  ? {width: 820, height: 1180}
  : {width: 390, height: 844};

const PAGES = Math.min(8, availableParallelism());
/**
 * A page in which so many looks, one each 50 ms, find nothing new is drawn. React holds back for 300 ms what
 * loads later. Looks are counted, not time: they wait with the page when the machine is busy.
 */
const QUIET_LOOKS = 9;
/** A few variants never come to rest. */
const PATIENCE_MS = 10000;
/** A page can stop answering, and whatever asks it would wait for good. */
const LIMIT_MS = 120000;
const MAX_HEIGHT = 3000;
const SHEET = {columns: 4, columnWidth: 300, height: 1000};

/** Pictures of other hosts get a stand-in, so that no shot depends on the network. */
const serveRequest = serveFrom(build, route =>
  route.request().resourceType() === 'image'
    ? route.fulfill({path: placeholderImage})
    : route.abort(),
);

/** Runs in the page: shows another variant without loading the page anew. */
const showVariant = query => {
  history.pushState(null, '', query);
  dispatchEvent(new PopStateEvent('popstate'));
};

/** Runs in the page: waits until nothing new appears in it and all pictures are there. */
const waitForIdle = ([looks, patience]) =>
  new Promise(resolve => {
    const start = performance.now();
    let quiet = 0;
    const observer = new MutationObserver(() => {
      quiet = 0;
    });
    observer.observe(document, {childList: true, subtree: true});
    const look = () => {
      // Those to the side of the page would wait for a buyer to scroll.
      for (const image of document.images) {
        image.loading = 'eager';
      }
      const isLoading = [...document.images].some(image => !image.complete);
      quiet = isLoading ? 0 : quiet + 1;
      if (quiet < looks && performance.now() - start < patience) {
        setTimeout(look, 50);
      } else {
        observer.disconnect();
        resolve();
      }
    };
    look();
  });

/** Runs in the page: what it shows, and where. */
const measure = async () => {
  // One that isn't there by now may never come, and `decode` would wait for it.
  const pictures = [...document.images].filter(image => image.complete);
  await Promise.all(pictures.map(image => image.decode().catch(() => undefined)));
  const hidden = [...document.querySelectorAll('*')]
    .filter(element => /auto|scroll/.test(getComputedStyle(element).overflowY))
    .map(element => element.scrollHeight - element.clientHeight);
  // What isn't as high as the page is the variant itself; the ground around it needs no picture.
  const getEdges = () => {
    const boxes = [...document.body.querySelectorAll('*')]
      .map(element => element.getBoundingClientRect())
      .filter(({width, height}) => width && height && height < innerHeight - 1);
    return [
      Math.max(0, Math.min(...boxes.map(box => box.top)) - 24),
      Math.min(innerHeight, Math.max(...boxes.map(box => box.bottom)) + 24),
    ];
  };
  // A sheet may still be about to slide in; a few variants never come to rest.
  let [top, bottom] = getEdges();
  for (let steps = 0, still = 0; steps < 20 && still < 4; steps += 1) {
    await new Promise(resolve => setTimeout(resolve, 50));
    const edges = getEdges();
    still = edges[0] === top && edges[1] === bottom ? still + 1 : 0;
    [top, bottom] = edges;
  }
  return {
    error: document.querySelector('[data-testid=storyError]')?.textContent,
    hidden: Math.max(0, ...hidden),
    clip: bottom - top > 1 ? {x: 0, y: top, width: innerWidth, height: bottom - top} : undefined,
  };
};

const openPage = async (browser, onError) => {
  const page = await browser.newPage({
    viewport,
    hasTouch: true,
    isMobile: true,
    locale: 'ru-RU',
    deviceScaleFactor: 2,
  });
  page.setDefaultTimeout(LIMIT_MS);
  page.on('pageerror', error => onError(error.message));
  // A development build reloads itself when nobody tells it of edits.
  await page.routeWebSocket('**', () => undefined);
  await page.route('**', serveRequest);
  await page.goto(`${ORIGIN}/components?bare=1`);
  const list = await page.getByTestId('pictures').textContent();

  // While the page rests, parts of a variant may still load: it rests anew after each.
  let loaded = 0;
  page.on('request', () => {
    loaded += 1;
  });
  page.on('requestfinished', () => {
    loaded += 1;
  });
  const measureRendered = async () => {
    const deadline = Date.now() + PATIENCE_MS;
    let before;
    do {
      before = loaded;
      await page.evaluate(waitForIdle, [QUIET_LOOKS, PATIENCE_MS]);
    } while (loaded !== before && Date.now() < deadline);
    return page.evaluate(measure);
  };
  return {page, measureRendered, queries: list.split('\n').filter(Boolean)};
};

const toShot = (query, i) => {
  const {story, scheme} = Object.fromEntries(new URLSearchParams(query));
  const name = `${story}, ${scheme}`;
  return {query, name, file: `${String(i).padStart(4, '0')}-${name.replace(/\W+/g, '-')}.png`};
};

const orTimeout = work =>
  Promise.race([
    work,
    new Promise((_resolve, reject) => {
      const error = new Error(`no picture within ${LIMIT_MS / 1000} s`);
      setTimeout(reject, LIMIT_MS, error).unref();
    }),
  ]);

/** Tells the error that the variant itself has shown. */
const takeScreenshot = async ({page, measureRendered}, shot) => {
  await page.evaluate(showVariant, shot.query);
  let {error, clip, hidden} = await measureRendered();
  if (hidden) {
    // A higher page shows what would have to be scrolled.
    const height = Math.min(viewport.height + hidden, MAX_HEIGHT);
    await page.setViewportSize({...viewport, height});
    ({clip} = await measureRendered());
  }
  await page.screenshot({path: join(output, shot.file), clip});
  shot.height = clip?.height ?? viewport.height;
  if (hidden) {
    await page.setViewportSize(viewport);
  }
  return error;
};

const takeScreenshots = async browser => {
  const errors = [];
  let shots;
  let next = 0;
  let lost = 0;
  const work = async () => {
    let current = 'The component gallery';
    const tell = message => errors.push(`${current}: ${message}`);
    const open = () => orTimeout(openPage(browser, tell));
    let opened = await open();
    shots ??= opened.queries
      .filter(query => !words.length || words.some(word => query.includes(word)))
      .map(toShot);

    const attempt = async shot => {
      try {
        return await orTimeout(takeScreenshot(opened, shot));
      } catch ({message}) {
        opened.page.close().catch(() => undefined);
        opened = await open();
        return message;
      }
    };
    while (next < shots.length) {
      const shot = shots[next++];
      current = shot.name;
      let error = await attempt(shot);
      if (!shot.height) {
        // Another page may do better.
        error = await attempt(shot);
      }
      if (error) {
        tell(error);
      }
      lost += Number(!shot.height);
      if (lost > PAGES) {
        throw new Error(`Too many variants give no picture:\n${errors.join('\n')}`);
      }
    }
    await opened.page.close();
  };
  await Promise.all(Array.from({length: PAGES}, work));
  return {shots: shots.filter(({height}) => height), errors};
};

const toFigure = ({name, file}) =>
  `<figure><figcaption>${name}</figcaption><img src="${file}"></figure>`;

const toHtml = columns => `<!doctype html><meta charset="utf-8"><title>Shots</title><style>
  body {display: flex; flex-wrap: wrap; align-items: start; gap: 8px; margin: 8px; font: 12px sans-serif; background: #999}
  div {width: ${SHEET.columnWidth}px}
  figure {margin: 0 0 8px}
  figcaption {padding: 4px; background: #222; color: #fff}
  img {display: block; width: 100%}
</style>${columns.map(column => `<div>${column.map(toFigure).join('')}</div>`).join('')}`;

/** Fills column after column; a shot that is higher than that has one for itself. */
const toColumns = shots => {
  const scale = SHEET.columnWidth / viewport.width;
  const columns = [[]];
  let used = 0;
  for (const shot of shots) {
    const height = shot.height * scale + 32;
    if (used && used + height > SHEET.height) {
      columns.push([]);
      used = 0;
    }
    columns.at(-1).push(shot);
    used += height;
  }
  return columns;
};

const takeSheetScreenshots = async (browser, columns) => {
  const page = await browser.newPage({
    viewport: {width: SHEET.columns * (SHEET.columnWidth + 8) + 8, height: 600},
  });
  const html = join(output, 'sheet.html');
  for (let i = 0; i * SHEET.columns < columns.length; i += 1) {
    writeFileSync(html, toHtml(columns.slice(i * SHEET.columns, (i + 1) * SHEET.columns)));
    await page.goto(pathToFileURL(html).href);
    await page.screenshot({path: join(output, `sheet-${i + 1}.png`), fullPage: true});
  }
  rmSync(html);
};

const main = async () => {
  await buildForBrowsers(build, '--dev');
  rmSync(output, {recursive: true, force: true});
  mkdirSync(output, {recursive: true});
  const {chromium} = require('playwright-core');
  const browser = await chromium.launch({executablePath: findChromium()});
  try {
    const {shots, errors} = await takeScreenshots(browser);
    const columns = toColumns(shots);
    writeFileSync(join(output, 'index.html'), toHtml(columns));
    await takeSheetScreenshots(browser, columns);
    console.log(
      `${shots.length} pictures: dist/shots/index.html, and on sheets: dist/shots/sheet-*.png`,
    );
    if (errors.length) {
      console.log(errors.join('\n'));
      process.exitCode = 1;
    }
  } finally {
    await browser.close();
  }
};

main().catch(error => {
  console.error(error.message);
  process.exit(1);
});
