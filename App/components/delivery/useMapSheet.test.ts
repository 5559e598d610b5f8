/*
 * Checks the three snap points for a collapsed height of 150.
 */
import {act, renderHook} from '@testing-library/react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {useMapSheet} from './useMapSheet';

// At 300, the visible map is 90, so the top stop is 210 and the middle one (150 + 210) / 2 = 180.
test.each([
  ['a tall window', 800, [150, 372, 680]],
  ['a short window', 300, [150, 180, 210]],
  ['a window that is shorter than the collapsed sheet', 120, [119, 119.5, 120]],
])('the snap points of the sheet over a map fit into %s', (_name, height, stops) => {
  const {result} = renderHook(() => useMapSheet(150), {wrapper: SafeAreaProvider});
  act(() => result.current.setRoom(height));
  expect(result.current.snapPoints).toEqual(stops);
});
