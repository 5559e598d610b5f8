import {hideOnScroll} from './hideOnScroll';

test.each([
  ['is visible near the top of the list', [10, 25, 39], false],
  ['disappears when the user scrolls down', [30, 90, 150, 210], true],
  ['stays hidden when the user scrolls up only a little', [30, 90, 210, 180], true],
  ['appears when the user scrolls up', [30, 90, 210, 150], false],
  ['appears when the list jumps to the top', [30, 90, 210, 0], false],
])('the bar over a list %s', (_, offsets, isHidden) => {
  const start = {isHidden: false, offset: 0};
  expect(offsets.reduce(hideOnScroll, start).isHidden).toBe(isHidden);
});
