import {join} from 'node:path';
import {type Browser, chromium, type Locator, type Page, type Route} from 'playwright-core';

const {serveFrom, ORIGIN} = require('../../scripts/builtApp');
const {findChromium} = require('../../scripts/chromium');

/** The exported app, with the sample shop. */
export const dist = join(__dirname, '../../dist/web');
/** Without it. */
export const realDist = join(__dirname, '../../dist/real');

jest.setTimeout(120000); // for slow machines
// A press that a stalled machine has swallowed isn't a fault of the app; one that is comes again.
jest.retryTimes(1, {logErrorsBeforeRetry: true});

let browser: Browser | undefined;

/** What the sample shop answers instead, by the API method's name. */
type Answers = Record<string, {ok: boolean; status: number; data?: unknown}>;

type Options = {
  address?: string;
  size?: {width: number; height: number};
  colorScheme?: 'light' | 'dark';
  answers?: Answers;
  /** How far a phone's notch and its lower strip reach into the page. */
  edges?: {top: number; bottom: number};
  /** Opens the app without its sample shop, and sends its requests to this address. */
  server?: string;
  /** Before the app starts. */
  prepare?: (page: Page) => Promise<unknown>;
};

/** Pages below the one in sight have the same test ids. */
export const getVisible = (page: Page, testId: string | RegExp) =>
  page.getByTestId(testId).filter({visible: true}).first();

/** Turns the wheel until it is in sight: long pages hold only what is near. */
export const scrollTo = async (page: Page, target: Locator) => {
  await page.mouse.move(195, 500);
  while (!(await target.isVisible())) {
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(100);
  }
};

/**
 * From the next press on the sample shop answers as it always does. Till then it keeps failing: a page that has just opened
 * asks again by itself once the buyer and his city are known.
 */
export const recoverOnPress = (page: Page) =>
  page.evaluate(() =>
    addEventListener('click', () => Object.assign(window, {sampleAnswers: {}}), true),
  );

/** What listens to fingers, the mouse and keys comes with what the start does without. */
export const waitForPointerHandlers = async (page: Page) => {
  await page.waitForFunction(() =>
    performance.getEntriesByType('resource').some(({name}) => name.includes('/pointing-')),
  );
  await page.waitForTimeout(500);
};

/** Browser pages that have gone elsewhere since they were pressed last. */
const turned = new WeakSet<Page>();

/** Where they were pressed last. */
const pressed = new WeakMap<Page, {x: number; y: number}>();

/**
 * Has all locators press as slowly as people do: for half a second a page that has just opened takes no press, and nothing
 * else does where another button was pressed.
 */
const pressSlowly = (page: Page) => {
  const locator: Locator = Object.getPrototypeOf(page.locator('html'));
  const slowly = (press: Locator['tap']): Locator['tap'] =>
    async function (this: Locator, options) {
      const shown = this.page();
      // Where it is once it rests: a sheet may still be on its way up.
      await press.call(this, {...options, trial: true});
      const {x = 0, y = 0, width = 0, height = 0} = (await this.boundingBox()) ?? {};
      const place = {x: x + width / 2, y: y + height / 2};
      const last = pressed.get(shown);
      pressed.set(shown, place);
      const isAgain = last && Math.hypot(place.x - last.x, place.y - last.y) < 24;
      if (turned.delete(shown) || isAgain) {
        await shown.waitForTimeout(600);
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

/** Opens the exported app on a phone, without any server but the given one. Errors of the page fail the test at its end. */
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
    // Buyers' browsers refuse a tab that no press has opened.
    ignoreDefaultArgs: ['--disable-popup-blocking'],
    args: [
      // The lists below its address bar, which nobody sees here, take as long to start as the app.
      '--disable-features=WebUIOmniboxPopup,WebUIOmniboxAimPopup',
      // No page lives for long enough to win back what its code's optimisation costs.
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
  page.setDefaultTimeout(30000); // before the test's own, which wouldn't tell what it waited for
  const errors: string[] = [];
  page.on('framenavigated', () => turned.add(page));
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
  // A server may still be answering the last page.
  const contexts = browser?.contexts() ?? [];
  await Promise.all(contexts.map(context => context.unrouteAll({behavior: 'ignoreErrors'})));
  await browser?.close();
  browser = undefined;
});
