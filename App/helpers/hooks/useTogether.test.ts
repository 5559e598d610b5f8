import {act, renderHook} from '@testing-library/react-native';
import {useTogether} from './useTogether';

type Props = {isThere: boolean; part: boolean};

const show = (initialProps: Props) => {
  jest.useFakeTimers();
  const {result, rerender} = renderHook(
    ({isThere, part}: Props) => useTogether(isThere, true, part),
    {initialProps},
  );
  return {
    isDrawn: () => result.current,
    change: rerender,
    wait: (ms: number) => act(() => jest.advanceTimersByTime(ms)),
  };
};
afterEach(() => jest.useRealTimers());

test('a page is drawn with the part that comes soon, and stays while that part loads anew', () => {
  const {isDrawn, change, wait} = show({isThere: true, part: false});
  wait(200);
  expect(isDrawn()).toBe(false);
  change({isThere: true, part: true});
  expect(isDrawn()).toBe(true);
  change({isThere: true, part: false});
  expect(isDrawn()).toBe(true);
});

test('nobody waits longer for one part, nor less for that of another page', () => {
  const {isDrawn, change, wait} = show({isThere: true, part: false});
  wait(300);
  expect(isDrawn()).toBe(true);
  change({isThere: false, part: false});
  change({isThere: true, part: false});
  expect(isDrawn()).toBe(false);
});
