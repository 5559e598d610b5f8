import {notifyPullToRefresh} from 'App/platform/scrolling/pullToRefresh';
import {act, renderHook} from '@testing-library/react-native';
import {AppState} from 'react-native';
import {useIsScreenFocused} from './useIsScreenFocused';
import {useWaitForParts} from './useWaitForParts';

jest.mock('./useIsScreenFocused', () => ({useIsScreenFocused: jest.fn(() => true)}));

type Props = {isThere: boolean; part: boolean};

const show = (initialProps: Props) => {
  jest.useFakeTimers();
  const {result, rerender} = renderHook(
    ({isThere, part}: Props) => useWaitForParts(isThere, true, part),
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

test('a page appears together with a part that loads soon, and both stay while the part reloads', () => {
  const {isDrawn, hasPart, change, wait} = show({isThere: true, part: false});
  wait(1400);
  expect(isDrawn()).toBe(false);
  change({isThere: true, part: true});
  expect([isDrawn(), hasPart()]).toEqual([true, true]);
  change({isThere: true, part: false});
  expect([isDrawn(), hasPart()]).toEqual([true, true]);
});

test('a page waits for a part for a limited time, and the next page waits again', () => {
  const {isDrawn, change, wait} = show({isThere: true, part: false});
  wait(1500);
  expect(isDrawn()).toBe(true);
  change({isThere: false, part: false});
  change({isThere: true, part: false});
  expect(isDrawn()).toBe(false);
});

test.each([
  {
    way: 'returns to the page',
    look: (draw: () => void) => {
      for (const isInSight of [false, true]) {
        jest.mocked(useIsScreenFocused).mockReturnValue(isInSight);
        draw();
      }
    },
  },
  {
    way: 'returns to the app',
    look: () => act(() => jest.mocked(AppState.addEventListener).mock.calls.at(-1)?.[1]('active')),
  },
])('a part that loads late appears only when the user $way', ({look}) => {
  const {hasPart, change, wait} = show({isThere: true, part: false});
  const draw = (part: boolean) => change({isThere: true, part});
  wait(1500);
  look(() => draw(false));
  draw(true);
  expect(hasPart()).toBe(false);
  look(() => draw(true));
  expect(hasPart()).toBe(true);
});

test.each([
  {after: 1400, isShown: true},
  {after: 1600, isShown: false},
])(
  'a part that loads $after ms after a pull-to-refresh appears at once: $isShown',
  ({after, isShown}) => {
    const {hasPart, change, wait} = show({isThere: true, part: false});
    wait(1500);
    act(notifyPullToRefresh);
    wait(after);
    change({isThere: true, part: true});
    expect(hasPart()).toBe(isShown);
    act(notifyPullToRefresh);
    expect(hasPart()).toBe(true);
  },
);
