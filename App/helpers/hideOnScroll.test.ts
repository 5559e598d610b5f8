import {act, renderHook} from '@testing-library/react-native';
import {hideOnScroll, useHidingBar} from './hideOnScroll';

test.each([
  ['slowly from the top', [10, 25, 39], false],
  ['down', [30, 90, 150, 210], true],
  ['down and a little up', [30, 90, 210, 180], true],
  ['down and up', [30, 90, 210, 150], false],
  ['down and at once to the top', [30, 90, 210, 0], false],
])('a list scrolled %s', (_way, offsets, isHidden) => {
  const start = {isHidden: false, offset: 0};
  expect(offsets.reduce(hideOnScroll, start).isHidden).toBe(isHidden);
});

test.each([
  ['goes, and the list keeps its place', {offset: 650, start: 0}, true],
  ['comes, and the list stands still', {offset: 850, start: 400}, true],
  ['grows by a line while the buyer turns back', {offset: 670, start: 220}, false],
])('a notice above the rows %s', (_change, {offset, start}, isHidden) => {
  const {result} = renderHook(useHidingBar);
  act(() => result.current.follow(850, 200));
  act(() => result.current.follow(offset, start));
  expect(result.current.isHidden).toBe(isHidden);
});
