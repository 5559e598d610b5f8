import {act, renderHook} from '@testing-library/react-native';
import {useIsScreenInSight} from './useIsScreenInSight';
import {useTogether} from './useTogether';

jest.mock('./useIsScreenInSight', () => ({useIsScreenInSight: jest.fn(() => true)}));

type Props = {isThere: boolean; part: boolean};

const show = (initialProps: Props) => {
  jest.useFakeTimers();
  const {result, rerender} = renderHook(
    ({isThere, part}: Props) => useTogether(isThere, true, part),
    {initialProps},
  );
  return {
    isDrawn: () => result.current[0],
    hasPart: () => result.current[2],
    change: rerender,
    wait: (ms: number) => act(() => jest.advanceTimersByTime(ms)),
  };
};
afterEach(() => jest.useRealTimers());

test('a page is drawn with the part that comes soon, and both stay while that part loads anew', () => {
  const {isDrawn, hasPart, change, wait} = show({isThere: true, part: false});
  wait(1400);
  expect(isDrawn()).toBe(false);
  change({isThere: true, part: true});
  expect([isDrawn(), hasPart()]).toEqual([true, true]);
  change({isThere: true, part: false});
  expect([isDrawn(), hasPart()]).toEqual([true, true]);
});

test('nobody waits longer for one part, nor less for that of another page', () => {
  const {isDrawn, change, wait} = show({isThere: true, part: false});
  wait(1500);
  expect(isDrawn()).toBe(true);
  change({isThere: false, part: false});
  change({isThere: true, part: false});
  expect(isDrawn()).toBe(false);
});

test('a part that comes later moves nothing under the finger: it is there when the buyer returns', () => {
  const {hasPart, change, wait} = show({isThere: true, part: false});
  wait(1500);
  change({isThere: true, part: true});
  expect(hasPart()).toBe(false);
  jest.mocked(useIsScreenInSight).mockReturnValue(false);
  change({isThere: true, part: true});
  jest.mocked(useIsScreenInSight).mockReturnValue(true);
  change({isThere: true, part: true});
  expect(hasPart()).toBe(true);
});
