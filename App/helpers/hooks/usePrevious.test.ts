import {act, renderHook} from '@testing-library/react-native';
import {useForceUpdate} from './useForceUpdate';
import {usePrevious} from './usePrevious';

test('usePrevious returns the value of the previous render', () => {
  let value = 'a';
  const {result} = renderHook(() => ({previous: usePrevious(value), rerender: useForceUpdate()}));
  expect(result.current.previous).toBeUndefined();
  value = 'b';
  act(result.current.rerender);
  expect(result.current.previous).toBe('a');
});
