import type {Page} from 'playwright-core';
import {openApp} from './openApp';

const {readJumps, watchJumps} = require('../../scripts/bench/watchJumps');

/** On a busy machine answers that are sent together may come too far apart for a page to wait for all of them. */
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
