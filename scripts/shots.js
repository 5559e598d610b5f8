// Takes screenshots of the component gallery and arranges them on contact sheets:
//   npm run shots                     all variants, in light and dark mode
//   npm run shots -- Button Chips     variants whose URL contains one of these words
//   npm run shots -- --tablet         at tablet size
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
 * A variant counts as rendered after this number of checks in a row without a change. At one check
 * every 50 ms, this takes longer than the 300 ms by which React may delay lazy content. On a busy
 * machine, the checks slow down, too, so counting them is safer than a fixed time.
 */
const UNCHANGED_CHECKS = 9;
/** A few variants never stop changing: take their screenshot after this time. */
const MAX_WAIT_MS = 10000;
/** A page can stop responding. Give up after this time. */
const TIMEOUT_MS = 120000;
const MAX_HEIGHT = 3000;
const SHEET = {columns: 4, columnWidth: 300, height: 1000};

/**
 * Replaces images of other hosts with a placeholder, so that screenshots don't depend on the
 * network.
 */
const serveRequest = serveFrom(build, route =>
  route.request().resourceType() === 'image'
    ? route.fulfill({path: placeholderImage})
    : route.abort(),
);

/** Runs in the page: shows another variant without reloading the page. */
const showVariant = query => {
  history.pushState(null, '', query);
  dispatchEvent(new PopStateEvent('popstate'));
};

/** Runs in the page: waits until nothing new appears and all images have loaded. */
const waitForIdle = ([neededChecks, maxWait]) =>
  new Promise(resolve => {
    const start = performance.now();
    let unchangedChecks = 0;
    const observer = new MutationObserver(() => {
      unchangedChecks = 0;
    });
    observer.observe(document, {childList: true, subtree: true});
    const check = () => {
      // Lazy images outside the viewport would load only after scrolling.
      for (const image of document.images) {
        image.loading = 'eager';
      }
      const isLoading = [...document.images].some(image => !image.complete);
      unchangedChecks = isLoading ? 0 : unchangedChecks + 1;
      if (unchangedChecks < neededChecks && performance.now() - start < maxWait) {
        setTimeout(check, 50);
      } else {
        observer.disconnect();
        resolve();
      }
    };
    check();
  });

/**
 * Runs in the page: returns the variant's error, the height that needs scrolling, and the area for
 * the screenshot.
 */
const measure = async () => {
  // Skip images that haven't loaded by now. They may never load, and `decode` would wait for them.
  const pictures = [...document.images].filter(image => image.complete);
  await Promise.all(pictures.map(image => image.decode().catch(() => undefined)));
  const hidden = [...document.querySelectorAll('*')]
    .filter(element => /auto|scroll/.test(getComputedStyle(element).overflowY))
    .map(element => element.scrollHeight - element.clientHeight);
  // Elements as high as the window are only the background. Crop the screenshot to the others.
  const getEdges = () => {
    const boxes = [...document.body.querySelectorAll('*')]
      .map(element => element.getBoundingClientRect())
      .filter(({width, height}) => width && height && height < innerHeight - 1);
    return [
      Math.max(0, Math.min(...boxes.map(box => box.top)) - 24),
      Math.min(innerHeight, Math.max(...boxes.map(box => box.bottom)) + 24),
    ];
  };
  // A sheet may still be about to slide in. Stop waiting after 20 checks, because a few variants
  // never stop moving.
  let [top, bottom] = getEdges();
  for (let steps = 0, unchangedChecks = 0; steps < 20 && unchangedChecks < 4; steps += 1) {
    await new Promise(resolve => setTimeout(resolve, 50));
    const edges = getEdges();
    unchangedChecks = edges[0] === top && edges[1] === bottom ? unchangedChecks + 1 : 0;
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
  page.setDefaultTimeout(TIMEOUT_MS);
  page.on('pageerror', error => onError(error.message));
  // Without a connection to the bundler, a development build reloads the page. So accept the web
  // socket.
  await page.routeWebSocket('**', () => undefined);
  await page.route('**', serveRequest);
  await page.goto(`${ORIGIN}/components?bare=1`);
  const list = await page.getByTestId('pictures').textContent();

  // Parts of a variant may still load when the page is idle. Wait again after each request.
  let loaded = 0;
  page.on('request', () => {
    loaded += 1;
  });
  page.on('requestfinished', () => {
    loaded += 1;
  });
  const measureRendered = async () => {
    const deadline = Date.now() + MAX_WAIT_MS;
    let before;
    do {
      before = loaded;
      await page.evaluate(waitForIdle, [UNCHANGED_CHECKS, MAX_WAIT_MS]);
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

const orTimeout = promise =>
  Promise.race([
    promise,
    new Promise((_resolve, reject) => {
      const error = new Error(`no screenshot within ${TIMEOUT_MS / 1000} s`);
      setTimeout(reject, TIMEOUT_MS, error).unref();
    }),
  ]);

/** Returns the error that the variant has shown. */
const takeScreenshot = async ({page, measureRendered}, shot) => {
  await page.evaluate(showVariant, shot.query);
  let {error, clip, hidden} = await measureRendered();
  if (hidden) {
    // Enlarge the window, so that the screenshot includes what would need scrolling.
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
  let nextIndex = 0;
  let failedCount = 0;
  const takeNextShots = async () => {
    let current = 'The component gallery';
    const reportError = message => errors.push(`${current}: ${message}`);
    const openGallery = () => orTimeout(openPage(browser, reportError));
    let gallery = await openGallery();
    shots ??= gallery.queries
      .filter(query => !words.length || words.some(word => query.includes(word)))
      .map(toShot);

    const attempt = async shot => {
      try {
        return await orTimeout(takeScreenshot(gallery, shot));
      } catch ({message}) {
        gallery.page.close().catch(() => undefined);
        gallery = await openGallery();
        return message;
      }
    };
    while (nextIndex < shots.length) {
      const shot = shots[nextIndex++];
      current = shot.name;
      let error = await attempt(shot);
      if (!shot.height) {
        // Retry once in a fresh page.
        error = await attempt(shot);
      }
      if (error) {
        reportError(error);
      }
      failedCount += Number(!shot.height);
      if (failedCount > PAGES) {
        throw new Error(`Too many variants without a screenshot:\n${errors.join('\n')}`);
      }
    }
    await gallery.page.close();
  };
  await Promise.all(Array.from({length: PAGES}, takeNextShots));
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

/**
 * Fills one column after the other. A screenshot that is higher than a column gets one for itself.
 */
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
      `${shots.length} screenshots: dist/shots/index.html. Contact sheets: dist/shots/sheet-*.png`,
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
