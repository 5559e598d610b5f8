import {act, renderHook} from '@testing-library/react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {useMapSheet} from './useMapSheet';

test.each([
  ['on a whole screen', 800, [150, 372, 680]],
  ['on half of it', 300, [150, 180, 210]],
  ['on less than its beginning takes', 120, [119, 119.5, 120]],
])('%s the sheet keeps to its map', (_name, height, stops) => {
  const {result} = renderHook(() => useMapSheet(150), {wrapper: SafeAreaProvider});
  act(() => result.current.setRoom(height));
  expect(result.current.snapPoints).toEqual(stops);
});
