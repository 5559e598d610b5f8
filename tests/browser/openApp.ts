import {existsSync, statSync} from 'node:fs';
import {join} from 'node:path';
import {type Browser, chromium, type Page} from 'playwright-core';

/** The exported app. */
export const dist = join(__dirname, '../../dist/web');

jest.setTimeout(120000); // for slow machines

let browser: Browser | undefined;

/** What the sample shop answers instead, by the API method's name. */
type Answers = Record<string, {ok: boolean; status: number; data?: unknown}>;

type Options = {
  address?: string;
  size?: {width: number; height: number};
  colorScheme?: 'light' | 'dark';
  answers?: Answers;
};

/** Opens the exported app on a phone, without any server. Errors of the page fail the test at its end. */
export const openApp = async ({
  address = '/',
  size = {width: 390, height: 844},
  colorScheme,
  answers,
}: Options = {}): Promise<{page: Page; errors: string[]}> => {
  browser ??= await chromium.launch({executablePath: process.env.CHROMIUM || '/usr/bin/chromium'});
  const context = await browser.newContext({
    viewport: size,
    hasTouch: true,
    isMobile: true,
    locale: 'ru-RU',
    colorScheme,
  });
  const page = await context.newPage();
  page.setDefaultTimeout(30000); // before the test's own, which wouldn't tell what it waited for
  const errors: string[] = [];
  page.on('pageerror', error => errors.push(error.message));
  await page.addInitScript(given => Object.assign(window, {sampleAnswers: given}), answers ?? {});
  await page.route('**', route => {
    const {hostname, pathname} = new URL(route.request().url());
    if (hostname !== 'localhost') {
      return route.abort();
    }
    const file = join(dist, pathname);
    const isFile = existsSync(file) && statSync(file).isFile();
    return route.fulfill({path: isFile ? file : join(dist, 'index.html')});
  });
  await page.goto(`http://localhost${address}`);
  return {page, errors};
};

afterAll(async () => {
  await browser?.close();
  browser = undefined;
});
