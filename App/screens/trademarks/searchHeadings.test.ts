import {getHeadings} from './searchHeadings';

test.each([
  ['own and other trademarks', [true, true, false, false], {0: 'Бренды Тавимарт', 2: 'Другие'}],
  ['only own trademarks', [true, true], {}],
  ['a list that starts with another trademark', [false, true], {}],
  ['an empty list', [], {}],
])('returns the headings for %s', (_case, exclusiveFlags, headings) => {
  expect(getHeadings(exclusiveFlags.map((isExclusive, id) => ({id, isExclusive})))).toEqual(
    headings,
  );
});
