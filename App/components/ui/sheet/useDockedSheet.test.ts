/*
 * Checks which snap point `findSnapIndex` picks after slow and fast drags, including at both ends.
 */
import {findSnapIndex} from './useDockedSheet';

const SNAP_POINTS = [100, 300, 700];

// Columns: name, height, upward speed, expected index. At 190 the distances are 90, 110 and 510,
// so index 0 wins.
test.each([
  ['a slow release moves to the nearest snap point', 190, 0, 0],
  ['a slow release past the middle moves to the next snap point', 210, 100, 1],
  ['a fast swipe up moves to the next snap point', 120, 900, 1],
  ['a fast swipe down moves to the previous snap point', 680, -900, 1],
  ['a fast swipe up stays at the highest snap point', 700, 900, 2],
  ['a fast swipe down stays at the lowest snap point', 100, -900, 0],
])('when the user drags a sheet, %s', (_name, height, speedUp, snapIndex) => {
  expect(findSnapIndex(SNAP_POINTS, height, speedUp)).toBe(snapIndex);
});
