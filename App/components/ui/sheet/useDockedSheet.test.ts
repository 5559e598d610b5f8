import {findSnapIndex} from './useDockedSheet';

const STOPS = [100, 300, 700];

test.each([
  ['let go slowly, it rests at the nearest', 190, 0, 0],
  ['let go slowly beyond the middle', 210, 100, 1],
  ['a quick finger goes on to the next', 120, 900, 1],
  ['or back to the one before', 680, -900, 1],
  ['and stops at the ends', 700, 900, 2],
  ['and stops at the ends', 100, -900, 0],
])('%s: from height %d at speed %d', (_name, height, speedUp, stop) => {
  expect(findSnapIndex(STOPS, height, speedUp)).toBe(stop);
});
