import {getHeadings} from './searchHeadings';

test.each([
  ['own ones and others', [true, true, false, false], {0: 'Бренды Тавимарт', 2: 'Другие'}],
  ['own ones alone', [true, true], {}],
  ['others first', [false, true], {}],
  ['nothing', [], {}],
])('headings over %s', (_case, kinds, headings) => {
  expect(getHeadings(kinds.map((isExclusive, id) => ({id, isExclusive})))).toEqual(headings);
});
