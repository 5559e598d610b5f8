/*
 * Pins down where a section list jumps to and how many filler cells share the header's row.
 */
import {deviceConfig} from 'App/config/deviceConfig';
import {fillDataWithStickyHeader, getSectionItemLayout} from './listLayout';

// The second row stands at 70 + 44 + 47 + 1 = 162. No separator follows a section's last row, so
// the footer stands at 162 + 47 = 209.
test.each([
  [0, 44, 70],
  [1, 47, 114],
  [2, 47, 162],
  [3, 0, 209],
  [4, 44, 209],
  [5, 47, 253],
  [6, 0, 300],
  [7, 44, 300],
  [8, 0, 344],
])('places element %i of a section list', (index, length, offset) =>
  expect(
    getSectionItemLayout(47, 44, 70)([{data: [1, 2]}, {data: [3]}, {data: []}], index),
  ).toEqual({length, offset, index}),
);

test('fills up the header row of a card grid', () => {
  deviceConfig.isTablet = true;
  expect(fillDataWithStickyHeader([1], 'cards')).toEqual(['stickyHeader', 'view', 'view', 1]);
  deviceConfig.isTablet = false;
  expect(fillDataWithStickyHeader([1], 'cards')).toEqual(['stickyHeader', 'view', 1]);
  expect(fillDataWithStickyHeader(undefined, 'rows')).toEqual(['stickyHeader']);
});
