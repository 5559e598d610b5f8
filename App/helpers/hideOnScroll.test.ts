import {hideOnScroll} from './hideOnScroll';

test.each([
  ['slowly from the top', [10, 25, 39], false],
  ['down', [30, 90, 150, 210], true],
  ['down and a little up', [30, 90, 210, 180], true],
  ['down and up', [30, 90, 210, 150], false],
  ['down and at once to the top', [30, 90, 210, 0], false],
])('a list scrolled %s, with the offsets %j, hides its bar: %p', (_way, offsets, isHidden) => {
  const start = {isHidden: false, offset: 0};
  expect(offsets.reduce(hideOnScroll, start).isHidden).toBe(isHidden);
});
