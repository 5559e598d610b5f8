import {act, renderHook} from '@testing-library/react-native';
import {useForceUpdate} from './useForceUpdate';
import {usePrevious} from './usePrevious';

test('each drawing knows the value of the one before', () => {
  let value = 'a';
  const {result} = renderHook(() => ({previous: usePrevious(value), draw: useForceUpdate()}));
  expect(result.current.previous).toBeUndefined();
  value = 'b';
  act(result.current.draw);
  expect(result.current.previous).toBe('a');
});
