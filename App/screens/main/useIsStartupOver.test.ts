import {act, renderHook} from '@testing-library/react-native';
import {Platform} from 'react-native';
import {useIsStartupOver} from './useIsStartupOver';

jest.useFakeTimers();

test('a browser’s first goods come first; a block that is scrolled back to doesn’t wait again', () => {
  jest.replaceProperty(Platform, 'OS', 'web');
  const first = renderHook(useIsStartupOver);
  expect(first.result.current).toBe(false);
  act(() => jest.runAllTimers());
  expect(first.result.current).toBe(true);
  first.unmount();
  expect(renderHook(useIsStartupOver).result.current).toBe(true);
});
