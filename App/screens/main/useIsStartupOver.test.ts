import {act, renderHook} from '@testing-library/react-native';
import {Platform} from 'react-native';
import {useIsStartupOver} from './useIsStartupOver';

jest.useFakeTimers();

test('in browsers, home page blocks with lazily loaded code wait a moment after the start, but not when they appear again', () => {
  jest.replaceProperty(Platform, 'OS', 'web');
  const first = renderHook(useIsStartupOver);
  expect(first.result.current).toBe(false);
  act(() => jest.runAllTimers());
  expect(first.result.current).toBe(true);
  first.unmount();
  expect(renderHook(useIsStartupOver).result.current).toBe(true);
});
