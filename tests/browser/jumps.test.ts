import {openApp} from './openApp';

const {readJumps, watchJumps} = require('../../scripts/bench/watchJumps');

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
  const {page, errors} = await openApp({address, prepare: watchJumps});
  const {sum, worst} = await readJumps(page);
  expect({worst: sum > 0.01 && worst}).toEqual({worst: false});
  expect(errors).toEqual([]);
});
