import {getHeadings} from './searchHeadings';

test.each([
  [
    "if a search finds the marketplace's own trademarks first and then others, there are two headings",
    [true, true, false, false],
    {0: 'Бренды Тавимарт', 2: 'Другие'},
  ],
  [
    "if a search finds only the marketplace's own trademarks, there are no headings",
    [true, true],
    {},
  ],
  [
    "if a search finds another trademark before the marketplace's own, there are no headings",
    [false, true],
    {},
  ],
  ['if a search finds no trademarks, there are no headings', [], {}],
])('%s', (_case, exclusiveFlags, headings) => {
  expect(getHeadings(exclusiveFlags.map((isExclusive, id) => ({id, isExclusive})))).toEqual(
    headings,
  );
});
