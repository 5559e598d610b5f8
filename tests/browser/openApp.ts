import {join} from 'node:path';
import {type Browser, chromium, type Locator, type Page, type Route} from 'playwright-core';

const {serveFrom, ORIGIN} = require('../../scripts/builtApp');
const {findChromium} = require('../../scripts/chromium');

/** The exported app with the sample shop. */
export const dist = join(__dirname, '../../dist/web');
/** The exported app without the sample shop. */
export const realDist = join(__dirname, '../../dist/real');

jest.setTimeout(120000); // for slow machines
// Retry a failed test once, because a stalled machine may lose a press. Bugs of the app fail again.
jest.retryTimes(1, {logErrorsBeforeRetry: true});

let browser: Browser | undefined;

/** Responses that replace those of the sample shop, by the name of the API method. */
type Answers = Record<string, {ok: boolean; status: number; data?: unknown}>;

type Options = {
  address?: string;
  size?: {width: number; height: number};
  colorScheme?: 'light' | 'dark';
  answers?: Answers;
  /** Heights of the areas that a phone's notch and home indicator cover. */
  edges?: {top: number; bottom: number};
  /** Opens the app without the sample shop, and sends its requests to this URL. */
  server?: string;
  /** Runs before the app starts. */
  prepare?: (page: Page) => Promise<unknown>;
};

/** Returns the visible element with this test id. Pages underneath may contain the same ids. */
export const getVisible = (page: Page, testId: string | RegExp) =>
  page.getByTestId(testId).filter({visible: true}).first();

/**
 * Scrolls down until the element is visible. Playwright can't scroll to it, because long pages
 * render only what is near the viewport.
 */
export const scrollTo = async (page: Page, target: Locator) => {
  await page.mouse.move(195, 500);
  while (!(await target.isVisible())) {
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(100);
  }
};

/**
 * Lets the sample shop respond normally from the next press on. If it did so before, the page could
 * recover without the press, because it refetches once the user and their city have loaded.
 */
export const recoverOnPress = (page: Page) =>
  page.evaluate(() =>
    addEventListener('click', () => Object.assign(window, {sampleAnswers: {}}), true),
  );

/** Waits for the code that handles touches, the mouse and keys. It loads after startup. */
export const waitForPointerHandlers = async (page: Page) => {
  await page.waitForFunction(() =>
    performance.getEntriesByType('resource').some(({name}) => name.includes('/pointing-')),
  );
  await page.waitForTimeout(500);
};

/** Browser pages that have navigated since the last press. */
const navigatedPages = new WeakSet<Page>();

const lastPresses = new WeakMap<Page, {x: number; y: number}>();

/**
 * Makes all locators press as slowly as people do. For half a second, the app ignores presses on a
 * page that has just opened, and presses on another button at the place of the last press.
 */
const pressSlowly = (page: Page) => {
  const locator: Locator = Object.getPrototypeOf(page.locator('html'));
  const slowly = (press: Locator['tap']): Locator['tap'] =>
    async function (this: Locator, options) {
      const currentPage = this.page();
      // Wait for the final position, because a sheet may still be sliding in.
      await press.call(this, {...options, trial: true});
      const {x = 0, y = 0, width = 0, height = 0} = (await this.boundingBox()) ?? {};
      const position = {x: x + width / 2, y: y + height / 2};
      const lastPosition = lastPresses.get(currentPage);
      lastPresses.set(currentPage, position);
      const isAgain =
        lastPosition && Math.hypot(position.x - lastPosition.x, position.y - lastPosition.y) < 24;
      if (navigatedPages.delete(currentPage) || isAgain) {
        await currentPage.waitForTimeout(600);
      }
      await press.call(this, options);
    };
  locator.tap = slowly(locator.tap);
  locator.click = slowly(locator.click);
};

const forwardTo = (server: string) => async (route: Route) => {
  const {pathname, search} = new URL(route.request().url());
  return route.fulfill({response: await route.fetch({url: `${server}${pathname}${search}`})});
};

/**
 * Opens the exported app. `errors` collects the errors of the page. Each test must check at its end
 * that there are none.
 */
export const openApp = async ({
  address = '/',
  size = {width: 390, height: 844},
  colorScheme,
  answers,
  edges,
  server,
  prepare,
}: Options = {}): Promise<{page: Page; errors: string[]}> => {
  const isFirst = !browser;
  browser ??= await chromium.launch({
    executablePath: findChromium(),
    // Browsers of real users block tabs that no press has opened.
    ignoreDefaultArgs: ['--disable-popup-blocking'],
    args: [
      // The popups of the address bar, which tests never show, take as long to start as the app.
      '--disable-features=WebUIOmniboxPopup,WebUIOmniboxAimPopup',
      // Tests are too short for optimised code to make up for its compilation time.
      '--js-flags=--no-opt --no-maglev',
    ],
  });
  const context = await browser.newContext({
    viewport: size,
    hasTouch: true,
    isMobile: true,
    locale: 'ru-RU',
    colorScheme,
  });
  const page = await context.newPage();
  if (isFirst) {
    pressSlowly(page);
  }
  page.setDefaultTimeout(30000); // shorter than the test's own timeout, which wouldn't say what it waited for
  const errors: string[] = [];
  page.on('framenavigated', () => navigatedPages.add(page));
  page.on('pageerror', error => errors.push(error.message));
  await page.addInitScript(given => Object.assign(window, {sampleAnswers: given}), answers ?? {});
  await context.route('**', server ? serveFrom(realDist, forwardTo(server)) : serveFrom(dist));
  if (edges) {
    const {top, bottom} = edges;
    const insets = {top, topMax: top, bottom, bottomMax: bottom, left: 0, right: 0};
    const session = await context.newCDPSession(page);
    await session.send('Emulation.setSafeAreaInsetsOverride', {insets});
  }
  await prepare?.(page);
  await page.goto(ORIGIN + address);
  return {page, errors};
};

afterAll(async () => {
  // Ignore errors of requests that a server is still responding to.
  const contexts = browser?.contexts() ?? [];
  await Promise.all(contexts.map(context => context.unrouteAll({behavior: 'ignoreErrors'})));
  await browser?.close();
  browser = undefined;
});
