// Measures how much pages jump while they load, as Chromium's sum of layout shifts. 0 means that nothing moves.
//   npm run jumps                  all pages in addresses.js, at phone and tablet width
//   npm run jumps -- cart Reviews  pages whose URL contains one of these words
const {join} = require('node:path');
const {serveFrom, buildForBrowsers, ORIGIN} = require('../builtApp');
const {findChromium} = require('../chromium');
const {PAGE_URLS} = require('./addresses');
const {readLayoutShifts, watchLayoutShifts} = require('./watchLayoutShifts');

const build = join(__dirname, '../../dist/jumps');
const PAGES = 4;
const TOLERATED = 0.01;
const SIZES = [
  {width: 390, height: 844},
  {width: 820, height: 1180},
];

const words = process.argv.slice(2);

const openPage = async (browser, viewport, address) => {
  const context = await browser.newContext({
    viewport,
    hasTouch: true,
    isMobile: true,
    locale: 'ru-RU',
  });
  await context.route('**', serveFrom(build));
  const page = await context.newPage();
  await watchLayoutShifts(page);
  await page.goto(ORIGIN + address);
  return page;
};

/**
 * Reads the number of the latest order or claim from its list. The sample shop has the same numbers
 * after each start, so the measured pages can use them.
 */
const findNumber = async (browser, address) => {
  const page = await openPage(browser, SIZES[0], address);
  const number = await page.waitForFunction(
    () => document.querySelector('#root')?.textContent.match(/№\s?(\d{9})/)?.[1],
  );
  const found = await number.jsonValue();
  await page.context().close();
  return found;
};

const measure = async () => {
  await buildForBrowsers(build);
  const {chromium} = require('playwright-core');
  const browser = await chromium.launch({executablePath: findChromium()});
  const numbers = {
    ORDER: await findNumber(browser, '/profile/OrderHistory'),
    CLAIM: await findNumber(browser, '/profile/ClaimList'),
  };
  const visits = PAGE_URLS.filter(
    address => !words.length || words.some(word => address.includes(word)),
  ).flatMap(address => SIZES.map(size => ({size, address})));
  const shiftingPages = [];
  const measureVisits = async () => {
    for (let visit = visits.shift(); visit; visit = visits.shift()) {
      const {size, address} = visit;
      const page = await openPage(
        browser,
        size,
        address.replace(/ORDER$|CLAIM$/, name => numbers[name]),
      );
      const {sum, worst} = await readLayoutShifts(page);
      if (sum > TOLERATED) {
        shiftingPages.push({
          sum,
          line: `${sum.toFixed(3)} ${address}, ${size.width} wide: ${worst}`,
        });
      }
      await page.context().close();
    }
  };
  const total = visits.length;
  await Promise.all(Array.from({length: PAGES}, measureVisits));
  await browser.close();
  for (const {line} of shiftingPages.sort((a, b) => b.sum - a.sum)) {
    console.log(line);
  }
  console.log(`${shiftingPages.length} of ${total} pages shift by more than ${TOLERATED}.`);
  process.exitCode = shiftingPages.length ? 1 : 0;
};

measure().catch(error => {
  console.error(error.message);
  process.exitCode = 1;
});
