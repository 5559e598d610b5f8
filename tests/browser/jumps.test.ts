import type {Page} from 'playwright-core';
import {openApp} from './openApp';

const {readJumps, watchJumps} = require('../../scripts/bench/watchJumps');

// A page waits 0.3 s for its parts. On a busy machine their code alone may take longer to load.
jest.retryTimes(3, {logErrorsBeforeRetry: true});

/** Then nothing but the code is waited for. */
const answerAtOnce = () => Object.assign(window, {sampleAnswerTime: 0});

const prepare = async (page: Page) => {
  await page.addInitScript(answerAtOnce);
  await watchJumps(page);
};

test.each([
  '/',
  '/cart',
  '/home/Category?categoryId=687',
  '/home/Promotions',
  '/home/Reviews?itemId=3500140',
  '/profile',
  '/profile/PersonalData',
  '/profile/UserReviewsAndQuestions',
])('%s stands still while it loads', async address => {
  const {page, errors} = await openApp({address, prepare});
  const {sum, worst} = await readJumps(page);
  expect({worst: sum > 0.01 && worst}).toEqual({worst: false});
  expect(errors).toEqual([]);
});
