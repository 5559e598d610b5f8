import {getHeadings} from './searchHeadings';

test.each([
  [
    'own trademarks followed by others have two headings',
    [true, true, false, false],
    {0: 'Бренды Тавимарт', 2: 'Другие'},
  ],
  ['a list of only own trademarks has no headings', [true, true], {}],
  ['a list that doesn’t start with an own trademark has no headings', [false, true], {}],
  ['an empty list has no headings', [], {}],
])('%s', (_case, exclusiveFlags, headings) => {
  expect(getHeadings(exclusiveFlags.map((isExclusive, id) => ({id, isExclusive})))).toEqual(
    headings,
  );
});
